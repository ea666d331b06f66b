import sharp from 'sharp'

const drawn = new Map<string, Promise<Buffer>>()

/** Converts an SVG picture to PNG at twice its size. React Native's `Image` can't show SVG. The result is cached. */
export function toPng(svg: string): Promise<Buffer> {
  const known = drawn.get(svg)
  if (known) return known
  const picture = sharp(Buffer.from(svg), { density: 144 }).png({ palette: true }).toBuffer()
  drawn.set(svg, picture)
  return picture
}
