import { decodeBarcodes } from '../../../gateway/testBarcodes'
import { encodeCode128 } from './code128'

const EDGE = 20
const UNIT = 2
const HEIGHT = 20

/** Draws the barcode as black and white pixels. */
function draw(digits: string) {
  const line = encodeCode128(digits).flatMap((width, index) => Array<number>(width * UNIT).fill(index % 2 ? 255 : 0))
  const edge = Array<number>(EDGE).fill(255)
  const dots = [...edge, ...line, ...edge].flatMap(shade => [shade, shade, shade, 255])
  const data = Uint8ClampedArray.from(Array.from({ length: HEIGHT }, () => dots).flat())
  return { data, width: dots.length / 4, height: HEIGHT, colorSpace: 'srgb' } as ImageData
}

const pairs = Array.from({ length: 100 }, (_, pair) => String(pair).padStart(2, '0'))
const lines = [0, 20, 40, 60, 80].map(from => pairs.slice(from, from + 20).join(''))

test.each([...lines, '9999885005001234560102000100008'])('a barcode reader reads %s', async text =>
  expect(await decodeBarcodes(draw(text))).toEqual([{ format: 'Code128', text }]),
)
