import sharp from 'sharp'

const drawn = new Map<string, Promise<Buffer>>()

/** A drawing as a picture that phones show too: at twice its size, for their fine screens. */
export function toPng(svg: string) {
  const known = drawn.get(svg)
  if (known) return known
  const picture = sharp(Buffer.from(svg), { density: 144 }).png({ palette: true }).toBuffer()
  drawn.set(svg, picture)
  return picture
}
