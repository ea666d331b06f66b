import { circle, dashed, fill, line, rect, type Ink, type Part } from '../drawing'

/*
 * Drawings that several pictures share. Each has its own coordinates, and most have their size in the comment. Style:
 * flat, rounded, lit from the upper left, with one darker area for depth.
 */

/** 120 x 52. */
export const cloud = fill(
  'white',
  'M14 50a14 14 0 0 1 2-27.9A22 22 0 0 1 58 14a17 17 0 0 1 27 9.5A13.5 13.5 0 0 1 106 36a7 7 0 0 1 0 14z',
)

/** A paper plane, 120 x 84. Its tip is at 116, 4. */
export const plane: Part[] = [
  fill('primary_800', 'M116 4 60 56 58 80 74 62z'),
  fill('primary', 'M4 34 116 4 60 56z'),
  fill('primary_600', 'M60 56 74 62 96 74 116 4z'),
  fill('primary_400', 'M4 34 116 4 46 46z'),
]
/** The direction in which `plane` points, in degrees. */
export const PLANE_ANGLE = -22

/** Returns the dashed line behind a plane. */
export const trail = (path: string, ink: Ink = 'white', width = 5) =>
  dashed(width * 0.4, width * 2.8, line(ink, width, path))

/** 64 x 64. */
export const coin: Part[] = [
  fill('gold_dark', circle(32, 34, 29)),
  fill('gold', circle(32, 31, 29)),
  line('gold_light', 3, circle(32, 31, 22)),
  line('white', 4, 'M32 18v26M39 24c-2-3-5-3.5-7-3.5-4 0-7 1.8-7 5 0 7 14 3.5 14 10.5 0 3.5-3.5 5-7 5s-6-1-8-4'),
]

/** Path of a tick, for a circle of radius 22 around 0, 0. */
export const tick = 'm-10 0 7 7L11-7'

/** Returns a phone, 84 x 152. `screen` is drawn in the phone's coordinates. The screen is 72 x 136, at 6, 8. */
export const phone = (...screen: Part[]): Part[] => [
  fill('gray_900', rect(0, 0, 84, 152, 14)),
  fill('white', rect(6, 8, 72, 136, 9)),
  ...screen,
]
/** The blue upper part of a phone's screen. */
export const screenSky = fill('secondary_light', 'M6 17a9 9 0 0 1 9-9h54a9 9 0 0 1 9 9v55H6z')
/** A phone's screen that shows an approval. */
export const approvedScreen: Part[] = [
  screenSky,
  fill('green', circle(42, 50, 22)),
  line('white', 6, 'm32 50 7 7 14-14'),
  fill('gray_400', rect(20, 84, 44, 7, 3.5)),
  fill('gray_300', rect(26, 98, 32, 7, 3.5)),
]

/**
 * An arm that holds a phone, 200 x 300: `armBehind` lies behind the phone, `armInFront` has the fingers. The phone is
 * at 58, 16.
 */
export const armBehind: Part[] = [
  fill('primary', 'M64 214h74l16 86H46z'),
  fill('primary_600', 'M112 214h26l16 86h-34z'),
  fill('primary_200', rect(52, 196, 98, 26, 12)),
  fill('white', rect(52, 194, 98, 20, 10)),
  fill('primary_50', 'M50 120c0-12 8-20 20-20h58c14 0 24 10 24 24v44c0 18-10 30-26 30H78c-18 0-28-14-28-30z'),
]
const finger = (...path: string[]): Part[] => [fill('white', ...path), line('primary_100', 2, ...path)]
export const armInFront: Part[] = [
  finger(rect(122, 96, 40, 21, 10.5)),
  finger(rect(118, 118, 46, 21, 10.5)),
  finger(rect(120, 140, 42, 20, 10)),
  finger(rect(124, 161, 34, 18, 9)),
  finger('M52 196c-8-14-14-34-16-54-1-10 4-17 12-18 7 0 11 5 13 12l5 18 14 20c6 10 2 20-8 22z'),
]

/** A picture of a QR code, 100 x 100. It can't be read. */
export const qrCode: Part = (() => {
  const cell = 100 / 21
  const isCorner = (x: number, y: number) => (x < 8 && y < 8) || (x > 12 && y < 8) || (x < 8 && y > 12)
  const cells: string[] = []
  for (let y = 0, seed = 7; y < 21; y++) {
    for (let x = 0; x < 21; x++) {
      seed = (seed * 73 + 41) % 997
      if (!isCorner(x, y) && seed % 2) cells.push(`M${x * cell} ${y * cell}h${cell}v${cell}h${-cell}z`)
    }
  }
  const corners = [
    [0, 0],
    [14, 0],
    [0, 14],
  ].map(([x, y]) => [x! * cell, y! * cell] as const)
  return [
    fill('gray_900', cells.join('')),
    line('gray_900', cell, ...corners.map(([x, y]) => rect(x + cell / 2, y + cell / 2, cell * 6, cell * 6, 3))),
    fill('gray_900', ...corners.map(([x, y]) => rect(x + cell * 2, y + cell * 2, cell * 3, cell * 3, 2))),
  ]
})()

/** 120 x 110. */
export const megaphone: Part[] = [
  fill('primary_700', 'M34 64h20l8 34a8 8 0 0 1-8 10h-4a8 8 0 0 1-8-6z'),
  fill('gray_400', 'M24 32h20v38H24a14 14 0 0 1-14-14V46a14 14 0 0 1 14-14z'),
  fill('white', 'M24 32h20v20H10v-6a14 14 0 0 1 14-14z'),
  fill('primary_600', 'M44 32 96 6v90L44 70z'),
  fill('primary', 'M44 32 96 6v46H44z'),
  fill('primary_800', rect(90, 2, 12, 98, 6)),
  fill('primary_400', 'M90 8a6 6 0 0 1 12 0v43H90z'),
]

/** Returns a blue bank card, 132 x 84, with this content. */
export const card = (...content: Part[]): Part[] => [
  fill('sea_dark', rect(0, 4, 132, 80, 12)),
  fill('secondary', rect(0, 0, 132, 80, 12)),
  fill('secondary_800', 'M60 0h60a12 12 0 0 1 12 12v56a12 12 0 0 1-12 12h-4C112 44 92 16 60 0z'),
  ...content,
]

/** Returns path data for a star with four points. `size` is the distance from the middle to each point. */
export const star = (x: number, y: number, size: number) => {
  const [short, long] = [size * 0.28, size * 0.72]
  const sides = [
    [short, long],
    [long, short],
    [-long, short],
    [-short, long],
    [-short, -long],
    [-long, -short],
    [long, -short],
  ]
  return `M${x} ${y - size}${sides.map(([dx, dy]) => `l${dx} ${dy}`).join('')}z`
}

/** A bank building, 76 x 62. Its upper left corner is at 22, 34. */
export const bank: Part[] = [
  fill('secondary_100', rect(30, 62, 60, 26)),
  fill('white', ...[32, 47, 63, 78].map(x => rect(x, 62, 10, 27))),
  fill('secondary_800', rect(24, 88, 72, 8, 3), rect(26, 56, 68, 7, 2)),
  fill('secondary', 'M60 34l38 20a2 2 0 0 1-1 4H23a2 2 0 0 1-1-4z'),
  fill('white', circle(60, 48, 4)),
]
