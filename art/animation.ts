import { circle, fill, type Animation, type Part } from './drawing'

/** Creates an animation with 60 frames per second. `frames` is its length. */
export const animation = (width: number, height: number, frames: number, ...parts: Part[]): Animation => ({
  width,
  height,
  frames,
  rate: 60,
  parts,
})

/** Creates the animated icon of a popup: 120 x 120, on a light blue disc. `frames` is its length. */
export const popupIcon = (frames: number, ...parts: Part[]) =>
  animation(120, 120, frames, fill('secondary_light', circle(60, 60, 56)), ...parts)
