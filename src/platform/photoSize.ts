type Size = { width: number; height: number }

/** In pixels: a page of A4 at about 200 dots per inch. A larger photo only costs time and data. */
const PAGE: Size = { width: 1645, height: 2338 }

/**
 * The greatest ratio of height to width of photos and phone screens. Only screenshots of whole lists are longer. They
 * would be unreadable at the height of a page, so they have a limit of their own, in pixels.
 */
const MAX_SCREEN_RATIO = 2.5
const MAX_LIST_HEIGHT = 8192

/**
 * Returns the size in pixels to which a photo is scaled down before it is sent. The photo keeps its proportions and
 * never gets larger. The limit is an A4 page at about 200 dots per inch. Only very long screenshots may be longer.
 */
export function limitPhotoSize({ width, height }: Size): Size {
  const longest = height > width * MAX_SCREEN_RATIO ? MAX_LIST_HEIGHT : PAGE.height
  const scale = Math.min(1, PAGE.width / width, longest / height)
  return { width: Math.round(width * scale), height: Math.round(height * scale) }
}
