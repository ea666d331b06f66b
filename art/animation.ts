import { circle, fill, type Animation, type Part } from './drawing'

export const animation = (width: number, height: number, frames: number, ...parts: Part[]): Animation => ({
  width,
  height,
  frames,
  rate: 60,
  parts,
})

/** The icon of a popup: 120 square, on a disc of sky. */
export const popupIcon = (frames: number, ...parts: Part[]) =>
  animation(120, 120, frames, fill('secondary_light', circle(60, 60, 56)), ...parts)
