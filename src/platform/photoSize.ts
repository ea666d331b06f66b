type Size = { width: number; height: number }

/** A page of A4 at 200 dots to the inch. What is finer than that only costs time and data. */
const PAGE: Size = { width: 1645, height: 2338 }

/** No photo and no phone's screen is longer for its width. Screenshots of whole lists are, and cut down to a page unreadable. */
const LONGEST_SCREEN = 2.5
const LONGEST_LIST = 8192

export function fitPhoto({ width, height }: Size): Size {
  const longest = height > width * LONGEST_SCREEN ? LONGEST_LIST : PAGE.height
  const scale = Math.min(1, PAGE.width / width, longest / height)
  return { width: Math.round(width * scale), height: Math.round(height * scale) }
}
