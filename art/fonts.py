#!/usr/bin/env python3
"""Makes src/assets/fonts: apt-get install fonts-lato fonttools, then /usr/bin/python3 art/fonts.py

Only the letters of western Europe stay, which takes a face from 660 kB to 33 kB. The licence reserves the name "Lato"
for the whole fonts, so the families are called otherwise inside; the app registers each face under its file's name.
"""
import re
from pathlib import Path

from fontTools import subset
from fontTools.ttLib import TTFont

SOURCE = Path('/usr/share/fonts/truetype/lato')
TARGET = Path(__file__).parent.parent / 'src/assets/fonts'
FACES = {
    'Thin': 'Thin', 'Light': 'Light', 'Regular': 'Regular', 'SemiBold': 'Semibold', 'Bold': 'Bold',
    'ExtraBold': 'Heavy', 'Black': 'Black',
}
LETTERS = [*range(0x20, 0x7F), *range(0xA0, 0x100), *range(0x2010, 0x2028), 0x20AC, 0x2122, 0x2212]

for face, source in FACES.items():
    font = TTFont(SOURCE / f'Lato-{source}.ttf', recalcTimestamp=False)
    options = subset.Options(
        hinting=False,
        layout_features=['kern', 'mark', 'mkmk', 'tnum', 'lnum'],
        name_IDs=[0, 1, 2, 3, 4, 5, 6, 13, 14],
    )
    subsetter = subset.Subsetter(options)
    subsetter.populate(unicodes=LETTERS)
    subsetter.subset(font)
    family = f'Tallyra Text {face}'
    names = {1: family, 2: 'Regular', 3: family, 4: family, 6: f'Lato-{face}'}
    for record in font['name'].names:
        if record.nameID in names:
            record.string = names[record.nameID]
    font.save(TARGET / f'Lato-{face}.ttf')

debian = Path('/usr/share/doc/fonts-lato/copyright').read_text()
licence = debian.split('License: OFL-1.1\n', 1)[1].split('\nFiles: debian/*')[0]
licence = re.sub(r'(?m)^ \.?', '', licence).strip()
(TARGET / 'OFL.txt').write_text(
    'Copyright (c) 2010-2014 by tyPoland Lukasz Dziedzic with Reserved Font Name "Lato".\n'
    'Licensed under the SIL Open Font License, Version 1.1.\n\n' + licence + '\n'
)
