import { toPlain } from './filters'
import type { Mask } from './mask'

const clean = (typed: string) =>
  toPlain(typed)
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, '')

/** One letter or two, and six digits. The second character tells. */
export const idNumLength = (idNum: string) => (/^.\d/.test(idNum) ? 7 : 8)

export const ID_NUM_MASK: Mask = { read: clean, show: idNum => idNum, size: idNumLength }

export const readChecksum = (typed: string) => clean(typed).slice(-1)
