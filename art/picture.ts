import type { Part } from './drawing'

/** `cover` fills its box and may lose its edges; `stretch` takes any shape that it is given. */
export type Picture = { width: number; height: number; parts: Part[]; fit?: 'cover' | 'stretch' }

export const picture = (width: number, height: number, ...parts: Part[]): Picture => ({ width, height, parts })
export const coverPicture = (...of: Parameters<typeof picture>): Picture => ({ ...picture(...of), fit: 'cover' })
export const stretchPicture = (...of: Parameters<typeof picture>): Picture => ({ ...picture(...of), fit: 'stretch' })
