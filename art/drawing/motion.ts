import { samplePath, type Point } from './path'
import { keys } from './scene'

/**
 * Returns a placement that moves a drawing along a path at constant speed, and turns it to where it is moving.
 * `from` and `to` are frames. `nose` is the direction in which the drawing itself points, in degrees.
 * Example: `place({ ...moveAlong('M0 0c…', 0, 40), pin }, plane)`.
 */
export function moveAlong(path: string, from: number, to: number, { steps = 12, nose = 0 } = {}) {
  const stops = samplePath(path, steps + 1)
  const frameOf = (i: number) => from + ((to - from) * i) / steps
  let turn = stops[0]!.turn
  return {
    at: keys(...stops.map(({ point }, i): [number, Point, 'steady'] => [frameOf(i), point, 'steady'])),
    turn: keys(
      ...stops.map((stop, i): [number, number, 'steady'] => {
        // Takes the shorter way round, or the drawing would spin at the end of a full circle.
        turn += ((stop.turn - turn + 540) % 360) - 180
        return [frameOf(i), turn - nose, 'steady']
      }),
    ),
  }
}

/** Returns keyframes that go from one value to another and back, as a loop of this many frames. */
export const sway = <T>(from: T, to: T, frames: number) => keys([0, from], [frames / 2, to], [frames, from])
