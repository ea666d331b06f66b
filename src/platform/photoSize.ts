type Size = { width: number; height: number }

/** A page of A4 at 200 dots to the inch. What is finer than that only costs time and data. */
const LARGEST: Size = { width: 1645, height: 2338 }

export function fitPhoto({ width, height }: Size): Size {
  const scale = Math.min(1, LARGEST.width / width, LARGEST.height / height)
  return { width: Math.round(width * scale), height: Math.round(height * scale) }
}
