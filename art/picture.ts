import type { Part } from './drawing'

/**
 * A picture that doesn't move. `fit` says what happens if its box has other proportions: `cover` cuts off edges,
 * `stretch` distorts the picture. Default: it is shown whole.
 */
export type Picture = { width: number; height: number; parts: Part[]; fit?: 'cover' | 'stretch' }

/** Creates a picture that is always shown whole. */
export const picture = (width: number, height: number, ...parts: Part[]): Picture => ({ width, height, parts })
/** Creates a picture that fills its box and may lose its edges. */
export const coverPicture = (...of: Parameters<typeof picture>): Picture => ({ ...picture(...of), fit: 'cover' })
/** Creates a picture that is stretched to its box. */
export const stretchPicture = (...of: Parameters<typeof picture>): Picture => ({ ...picture(...of), fit: 'stretch' })
