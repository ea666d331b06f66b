/*
 * Holds animations for popups, results and a map, with small helpers for what repeats in them:
 * code digits, twinkling stars and passing lines. Each helper turns a start frame into a full set
 * of keys, so the calls only differ in place, size and time. The helpers do not know the length of
 * the animation they are used in, or assume a fixed one, so a later start must still leave room
 * for all their keys.
 */
import { animation, popupIcon } from '../animation'
import { circle, trimmed, faded, fill, keys, line, place, rect, sway, type Animation, type Point } from '../drawing'
import { armInFront, armBehind, phone, screenSky, star, tick } from '../shapes/things'

/** The six digits of a one-time password, which appear one after the other. */
const code = [0, 1, 2, 3, 4, 5].map(i => {
  // The digits wait until the message has landed at frame 44, then follow each other every 10
  // frames. The first starts at 70 with x 17, the last at 120 with x 67, and it has its full size
  // at 130. All of them leave together from frame 196 on, when the message leaves too.
  const start = 70 + 10 * i
  return place(
    { at: [17 + 10 * i, 104], scale: keys([0, 0], [start, 0], [start + 10, 1, 'pop'], [196, 1], [206, 0, 'in']) },
    fill('primary', circle(0, 0, 3.6)),
  )
})

/**
 * The star pops up, shrinks to 0.55 and grows back, which takes 54 frames from `start`. It then
 * stays at full size. The latest one here starts at 42 and ends at 96, just inside the 100 frames
 * of its animation.
 */
const twinkle = (x: number, y: number, size: number, start: number) =>
  place(
    { at: [x, y], scale: keys([0, 0], [start, 0], [start + 14, 1, 'pop'], [start + 34, 0.55], [start + 54, 1]) },
    fill('gold_light', star(0, 0, size)),
  )

/**
 * A line that crosses the picture once, from left to right, at the height `y`. Every line takes 34
 * frames, so a longer one has further to go and moves faster.
 */
const flash = (y: number, length: number, start: number, ink: 'white' | 'secondary_200' = 'white') => {
  // The way begins 9 units further left than the line is long, so that its end is out of sight
  // too, and stops at 400, beyond the width of 390. With length 54 and start 22 it runs from x -63
  // to 400 in frames 22 to 56. `start` has to stay below 56, because the last key is at 90.
  const way = keys<Point>(
    [0, [-length - 9, y]],
    [start, [-length - 9, y]],
    [start + 34, [400, y], 'steady'],
    [90, [400, y]],
  )
  // The path itself starts at 0, and its position comes only from the keys.
  return place({ at: way }, line(ink, 5, `M0 0h${length}`))
}

/** Animations that several features use. */
export const shared: Record<string, Animation> = {
  OtpAnimation: popupIcon(
    220,
    place(
      { at: [36, 12], scale: 0.6 },
      phone(
        screenSky,
        place(
          { at: keys<Point>([0, [0, -90]], [20, [0, -90]], [44, [0, 0], 'pop'], [196, [0, 0]], [214, [0, -90], 'in']) },
          fill('white', rect(12, 22, 60, 34, 8)),
          fill('primary', circle(24, 39, 6)),
          fill('gray_400', rect(36, 31, 28, 5, 2.5), rect(36, 42, 20, 5, 2.5)),
        ),
        ...code.map(digit => digit),
        line('gray_400', 2, 'M12 114h60'),
      ),
    ),
  ),

  /** A hand holds up a phone with a tick, among stars. */
  SubmitAnimation: animation(
    500,
    500,
    100,
    place({ at: [250, 232], scale: sway(0.96, 1, 100) }, faded(0.55, fill('secondary_light', circle(0, 0, 206)))),
    fill('secondary_light', circle(250, 232, 168)),
    place(
      { at: keys<Point>([0, [98, 150]], [22, [98, 74], 'pop']), scale: 1.42 },
      armBehind,
      place(
        { at: [58, 16] },
        phone(
          screenSky,
          place({ at: [42, 50], scale: keys([0, 0], [18, 0], [32, 1, 'pop']) }, fill('green', circle(0, 0, 22))),
          place({ at: [42, 50] }, trimmed({ to: keys([0, 0], [26, 0], [40, 1, 'out']) }, line('white', 6, tick))),
          fill('gray_400', rect(20, 84, 44, 7, 3.5)),
          fill('gray_300', rect(26, 98, 32, 7, 3.5)),
        ),
      ),
      armInFront,
    ),
    twinkle(96, 116, 26, 26),
    twinkle(410, 92, 20, 34),
    twinkle(428, 296, 16, 42),
  ),

  /** A magnifying glass moves over a sheet. */
  NoRecordAnimation: popupIcon(
    240,
    fill('white', rect(32, 22, 50, 66, 8)),
    fill('gray_400', rect(41, 34, 24, 5, 2.5)),
    fill('gray_300', rect(41, 46, 32, 5, 2.5), rect(41, 58, 32, 5, 2.5), rect(41, 70, 20, 5, 2.5)),
    place(
      { at: keys<Point>([0, [74, 74]], [60, [52, 66]], [120, [60, 44]], [180, [80, 52]], [240, [74, 74]]) },
      line('primary', 7, 'M12 12l13 13'),
      faded(0.7, fill('secondary_100', circle(0, 0, 15))),
      line('gray_900', 4, circle(0, 0, 15)),
    ),
  ),

  /** A pin drops onto a map. */
  MapAnimation: animation(
    64,
    64,
    150,
    fill('secondary_200', 'M6 34l17-8 18 8 17-8v26l-17 8-18-8-17 8z'),
    fill('secondary_400', 'M23 26l18 8v26l-18-8z'),
    place(
      { at: keys<Point>([0, [32, 42]], [20, [32, 32], 'out'], [36, [32, 42], 'in'], [150, [32, 42]]), scale: 0.88 },
      fill('primary', 'M0 0C-9-11-13-16-13-22a13 13 0 0 1 26 0C13-16 9-11 0 0z'),
      fill('white', circle(0, -22, 5)),
    ),
  ),

  /** The background of a result. Its lines stay in the upper part, because text follows below. */
  SpeedLineAnimation: animation(
    390,
    560,
    90,
    flash(60, 90, 0),
    flash(104, 54, 22, 'secondary_200'),
    flash(146, 120, 40),
    flash(186, 70, 10, 'secondary_200'),
  ),
}
