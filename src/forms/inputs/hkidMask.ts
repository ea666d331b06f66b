import { normalizeCharacters } from './filters'
import type { Mask } from './mask'

const clean = (typed: string) =>
  normalizeCharacters(typed)
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, '')

/**
 * Returns the full length of an identity card's number without its check character: 7 if the second character is a
 * digit, otherwise 8.
 */
export const getIdNumLength = (idNum: string) => (/^.\d/.test(idNum) ? 7 : 8)

/** For the number of an identity card without its check character. */
export const ID_NUM_MASK: Mask = { parse: clean, format: idNum => idNum, getMaxLength: getIdNumLength }

/** Returns the last letter or digit of a typed text in upper case, or an empty text if there is none. */
export const parseCheckCharacter = (typed: string) => clean(typed).slice(-1)
