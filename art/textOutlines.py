#!/usr/bin/env python3
"""Writes shapes/words.ts: the words that stand inside pictures, as outlines, so that they look the same on every phone.

Add a word below, then: apt-get install fonts-lato fonts-noto-cjk fonttools; /usr/bin/python3 art/words.py
"""
from pathlib import Path

from fontTools.misc.transform import Scale
from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.pens.transformPen import TransformPen
from fontTools.ttLib import TTCollection, TTFont

WORDS = [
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


def outline(word):
    """The word on a line at 0, its letters 100 to the em."""
    x, path = 0, ''
    for letter in word:
        font = chinese if ord(letter) > 0x2E80 else latin
        size = 100 / font['head'].unitsPerEm
        glyphs, name = font.getGlyphSet(), font.getBestCmap()[ord(letter)]
        pen = SVGPathPen(glyphs, ntos=lambda number: f'{number:.1f}'.rstrip('0').rstrip('.'))
        glyphs[name].draw(TransformPen(pen, Scale(size, -size).translate(x / size, 0)))
        path += pen.getCommands()
        x += font['hmtx'][name][0] * size
    return [round(x), path]


rows = ''.join(f'  {word!r}: {outline(word)!r},\n' for word in WORDS)
(Path(__file__).parent / 'shapes/words.ts').write_text(
    '// Written by art/words.py: add words there.\n'
    f'export const words: Record<string, [width: number, path: string]> = {{\n{rows}}}\n'
)
