import { toQR } from 'toqr'

/** Width of the white border that scanners need, in squares of the code. */
const QUIET_ZONE = 4

function getSquares(text: string) {
  const dots = toQR(text)
  const size = Math.sqrt(dots.length)
  const side = size + 2 * QUIET_ZONE
  const isBlack = (x: number, y: number) => x >= 0 && y >= 0 && x < size && y < size && dots[y * size + x] === 1
  return Array.from({ length: side }, (_, y) =>
    Array.from({ length: side }, (_, x) => isBlack(x - QUIET_ZONE, y - QUIET_ZONE)),
  )
}

const toSegment = (marker: number, ...content: number[]) => {
  const length = content.length + 2
  return [0xff, marker, length >> 8, length & 0xff, ...content]
}

/**
 * Brightness of a black and a white JPEG block (DC coefficients), and the Huffman codes for the bit length of a
 * difference.
 */
const BLACK = -64
const WHITE = 63
const HUFFMAN_CODES = { 0: '0', 7: '10', 6: '110' } as const

/** Returns the picture of a QR code with this text: a JPEG file in base64, without a "data:" prefix. */
export function createQrCodeImage(text: string) {
  const squares = getSquares(text)
  // Each square of the code is one JPEG block of 8 x 8 pixels in one colour. So only the brightness of each block is
  // written, as its difference from the one before.
  let last = 0
  let bits = ''
  for (const square of squares.flat()) {
    const shade = square ? BLACK : WHITE
    const change = shade - last
    last = shade
    const size = change === 0 ? 0 : change === WHITE ? 6 : 7
    const written = change < 0 ? change + 2 ** size - 1 : change
    // The last "0" ends the block.
    bits += HUFFMAN_CODES[size] + (size ? written.toString(2).padStart(size, '0') : '') + '0'
  }
  const bytes = bits.match(/.{1,8}/g)?.flatMap(eight => {
    const byte = parseInt(eight.padEnd(8, '1'), 2)
    return byte === 0xff ? [byte, 0] : [byte]
  })

  const side = squares.length * 8
  const lengths = (...counts: number[]) => Array.from({ length: 16 }, (_, index) => counts[index] ?? 0)
  return Buffer.from([
    ...[0xff, 0xd8],
    ...toSegment(0xdb, 0, ...Array.from({ length: 64 }, () => 16)),
    ...toSegment(0xc0, 8, side >> 8, side & 0xff, side >> 8, side & 0xff, 1, 1, 0x11, 0),
    ...toSegment(0xc4, 0x00, ...lengths(1, 1, 1), 0, 7, 6),
    ...toSegment(0xc4, 0x10, ...lengths(1), 0),
    ...toSegment(0xda, 1, 1, 0, 0, 63, 0),
    ...(bytes ?? []),
    ...[0xff, 0xd9],
  ]).toString('base64')
}
