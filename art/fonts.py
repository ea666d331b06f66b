#!/usr/bin/env python3
"""Writes the fonts of src/assets/fonts. Run: apt-get install fonts-lato fonttools; /usr/bin/python3 art/fonts.py

Only Western European characters are kept, which reduces each font from 660 kB to 33 kB. The licence reserves the name
"Lato" for complete fonts, so the font files contain another family name. The app registers each font by its file name.
"""
import re
from pathlib import Path

from fontTools import subset
from fontTools.ttLib import TTFont

SOURCE = Path('/usr/share/fonts/truetype/lato')
TARGET = Path(__file__).parent.parent / 'src/assets/fonts'
WEIGHTS = {
    'Thin': 'Thin', 'Light': 'Light', 'Regular': 'Regular', 'SemiBold': 'Semibold', 'Bold': 'Bold',
    'ExtraBold': 'Heavy', 'Black': 'Black',
}
CHARACTERS = [*range(0x20, 0x7F), *range(0xA0, 0x100), *range(0x2010, 0x2028), 0x20AC, 0x2122, 0x2212]

for weight, source in WEIGHTS.items():
    font = TTFont(SOURCE / f'Lato-{source}.ttf', recalcTimestamp=False)
    options = subset.Options(
        hinting=False,
        layout_features=['kern', 'mark', 'mkmk', 'tnum', 'lnum'],
        name_IDs=[0, 1, 2, 3, 4, 5, 6, 13, 14],
    )
    subsetter = subset.Subsetter(options)
    subsetter.populate(unicodes=CHARACTERS)
    subsetter.subset(font)
    family = f'Tallyra Text {weight}'
    names = {1: family, 2: 'Regular', 3: family, 4: family, 6: f'Lato-{weight}'}
    for record in font['name'].names:
        if record.nameID in names:
            record.string = names[record.nameID]
    font.save(TARGET / f'Lato-{weight}.ttf')

debian = Path('/usr/share/doc/fonts-lato/copyright').read_text()
licence = debian.split('License: OFL-1.1\n', 1)[1].split('\nFiles: debian/*')[0]
licence = re.sub(r'(?m)^ \.?', '', licence).strip()
(TARGET / 'OFL.txt').write_text(
    'Copyright (c) 2010-2014 by tyPoland Lukasz Dziedzic with Reserved Font Name "Lato".\n'
    'Licensed under the SIL Open Font License, Version 1.1.\n\n' + licence + '\n'
)
