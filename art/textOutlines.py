#!/usr/bin/env python3
"""Writes shapes/textOutlines.ts: the texts inside pictures as outlines, so that they look the same on every phone.

Add a text to TEXTS. Then run: apt-get install fonts-lato fonts-noto-cjk fonttools; /usr/bin/python3 art/textOutlines.py
"""
from pathlib import Path

from fontTools.misc.transform import Scale
from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.pens.transformPen import TransformPen
from fontTools.ttLib import TTCollection, TTFont

TEXTS = [
    '24/7', 'A.I.', 'FPS', '100%',
    '3 min', '3分鐘',
    'Approved', '已批核',
    'Apply', '申請',
    'Transfer', '轉賬',
    'Repay', '還款',
    'Scan to pay', '掃碼付款',
    '轉數快',
    '快', '申', '請',
    'iAM Smart', '智方便',
    'fills in the form for you', '為你填寫表格',
    'Kivo', 'Plan A', 'Plan B',
    'Student Loan', '學生貸款',
    'Tax Loan', '稅務貸款',
    'Online Loan', '網上貸款',
    'Approved Loan', '優先批核',
]

latin = TTFont('/usr/share/fonts/truetype/lato/Lato-Black.ttf')
chinese = next(
    font for font in TTCollection('/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc').fonts
    if 'Sans CJK HK' in font['name'].getDebugName(4)
)


def outline(text):
    """Returns the width and the SVG path of a text with font size 100. Its baseline is at 0."""
    x, path = 0, ''
    for character in text:
        font = chinese if ord(character) > 0x2E80 else latin
        size = 100 / font['head'].unitsPerEm
        glyphs, name = font.getGlyphSet(), font.getBestCmap()[ord(character)]
        pen = SVGPathPen(glyphs, ntos=lambda number: f'{number:.1f}'.rstrip('0').rstrip('.'))
        glyphs[name].draw(TransformPen(pen, Scale(size, -size).translate(x / size, 0)))
        path += pen.getCommands()
        x += font['hmtx'][name][0] * size
    return [round(x), path]


rows = ''.join(f'  {text!r}: {outline(text)!r},\n' for text in TEXTS)
(Path(__file__).parent / 'shapes/textOutlines.ts').write_text(
    '// Written by art/textOutlines.py: add texts there.\n'
    f'export const textOutlines: Record<string, [width: number, path: string]> = {{\n{rows}}}\n'
)
