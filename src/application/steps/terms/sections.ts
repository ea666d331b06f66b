export type Section = { id: number; title: string; body?: string }

const TITLE = 'ECO_TNC2_H'
const BODY = 'ECO_TNC2_S'

/**
 * Returns the sections of the terms, sorted by their numbers. `texts` are the lender's texts, in which the title and
 * the body of a section have the same number.
 */
export function getTncData(texts: Partial<Record<string, string | null>>): Section[] {
  const numbered = (name: string) =>
    Object.entries(texts).flatMap(([key, text]) => {
      const id = key.startsWith(name) ? Number(key.slice(name.length)) : NaN
      return id >= 1 && text ? [{ id, text }] : []
    })
  const bodies = new Map(numbered(BODY).map(({ id, text }) => [id, text]))
  // If several titles have the same number, the first one counts.
  const titles = new Map(
    numbered(TITLE)
      .map(({ id, text }) => [id, text] as const)
      .reverse(),
  )
  return [...titles].map(([id, title]) => ({ id, title, body: bodies.get(id) })).sort((one, other) => one.id - other.id)
}

export type ReadingProgress = {
  /** The ids of the sections that were read, in the order of reading. */
  read: readonly number[]
  /** The id of the last section above the visible text, or of the first section if none is above. */
  current: number
}

/** In points, from the top of the text. */
export type SectionLayout = { top: number; height: number }

/**
 * Returns the reading progress after scrolling to `y`:
 * - `read` has the sections that were scrolled past so far. With `isAtEnd`, it has all sections.
 * - `current` is the last section above `y`, or the first section if none is above.
 *
 * `layouts` has the position of each section by its id.
 */
export function updateReadingProgress(
  reading: ReadingProgress,
  sections: readonly Section[],
  layouts: ReadonlyMap<number, SectionLayout>,
  y: number,
  isAtEnd: boolean,
): ReadingProgress {
  const passed = sections.filter(({ id }) => {
    const place = layouts.get(id)
    return place && place.top + place.height <= y
  })
  const now = (isAtEnd ? sections : passed).map(({ id }) => id)
  const added = now.filter(id => !reading.read.includes(id))
  const current = passed.at(-1)?.id ?? sections[0]?.id ?? 1
  if (!added.length && current === reading.current) return reading
  return { read: added.length ? [...reading.read, ...added] : reading.read, current }
}

/**
 * Returns up to three neighbouring sections, whose titles are shown above the text:
 * - Before any section was read: only the first one.
 * - Later: the last section that was read, with those before and after it.
 * - Once all were read: the section in view, with those before and after it.
 *
 * At the end of the terms, returns the last three.
 */
export function getHeaders(sections: readonly Section[], { read, current }: ReadingProgress) {
  const count = Math.min(read.length + 1, 3)
  const last = read.at(-1) ?? 1
  const isAllRead = read.length === sections.length
  const centre = !isAllRead || current === last ? last : current + 1
  const index = sections.findIndex(({ id }) => id === centre)
  const start = Math.max(0, Math.min(index - Math.floor(count / 2), sections.length - count))
  return sections.slice(start, start + count)
}
