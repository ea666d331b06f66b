import type { Part } from './hand'

/** `cover` fills its box and may lose its edges; `stretch` takes any shape that it is given. */
export type Picture = { width: number; height: number; parts: Part[]; fit?: 'cover' | 'stretch' }

export const picture = (width: number, height: number, ...parts: Part[]): Picture => ({ width, height, parts })
export const covering = (...of: Parameters<typeof picture>): Picture => ({ ...picture(...of), fit: 'cover' })
export const stretching = (...of: Parameters<typeof picture>): Picture => ({ ...picture(...of), fit: 'stretch' })
