import { samplePath, type Point } from './path'
import { keys } from './scene'

/**
 * Flies along a path at an even pace, nose first: `place({ ...along('M0 0c…', 0, 40), pin }, plane)`. `nose` is the
 * direction in which it was drawn, in degrees.
 */
export function moveAlong(path: string, from: number, to: number, { steps = 12, nose = 0 } = {}) {
  const stops = samplePath(path, steps + 1)
  const frameOf = (i: number) => from + ((to - from) * i) / steps
  let turn = stops[0]!.turn
  return {
    at: keys(...stops.map(({ point }, i): [number, Point, 'steady'] => [frameOf(i), point, 'steady'])),
    turn: keys(
      ...stops.map((stop, i): [number, number, 'steady'] => {
        // The short way round, so that a loop is flown and not jumped.
        turn += ((stop.turn - turn + 540) % 360) - 180
        return [frameOf(i), turn - nose, 'steady']
      }),
    ),
  }
}

/** There and back again: a loop without a seam. */
export const sway = <T>(from: T, to: T, frames: number) => keys([0, from], [frames / 2, to], [frames, from])
