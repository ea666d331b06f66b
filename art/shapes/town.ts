import { dashed, fill, line, rect, type Ink, type Part } from '../drawing'

/** A town at a harbour, 390 x 190. Scenes can use its parts separately. */
export const hillsBehind = 'M0 92c34-40 62-52 92-34 22-34 58-42 92-8 26-20 58-18 84 8 34-26 78-18 122 30v102H0z'
export const hillsInFront = 'M0 112c50-34 94-30 128-8 40-24 86-20 122 4 46-26 96-18 140 8v74H0z'
export const towersLeft = [
  rect(28, 86, 26, 66, 3),
  rect(60, 64, 22, 88, 3),
  'M90 152V74l14-18 14 18v78z',
  rect(126, 96, 30, 56, 3),
]
export const towersRight = [
  rect(232, 82, 24, 70, 3),
  'M264 152V58l12-10v-16h4v16l12 10v94z',
  rect(300, 92, 28, 60, 3),
  rect(336, 76, 22, 76, 3),
]
export const lights =
  'M34 96h5v6h-5zM43 96h5v6h-5zM34 110h5v6h-5zM43 110h5v6h-5zM34 124h5v6h-5zM43 124h5v6h-5zM66 76h4v6h-4zM73 76h4v6h-4z' +
  'M66 92h4v6h-4zM73 92h4v6h-4zM66 108h4v6h-4zM73 108h4v6h-4zM98 84h12v5H98zM98 98h12v5H98zM98 112h12v5H98z' +
  'M132 106h18v5h-18zM132 120h18v5h-18zM238 92h12v5h-12zM238 106h12v5h-12zM238 120h12v5h-12zM270 70h16v5h-16z' +
  'M270 84h16v5h-16zM270 98h16v5h-16zM270 112h16v5h-16zM306 102h16v5h-16zM306 116h16v5h-16zM342 88h10v5h-10z' +
  'M342 102h10v5h-10zM342 116h10v5h-10z'

/** Returns the town's towers with their windows. */
export const towers = (wall: Ink = 'white', light: Ink = 'secondary_200'): Part[] => [
  fill(wall, ...towersLeft, ...towersRight),
  fill(light, lights),
]
export const hills: Part[] = [fill('secondary_300', hillsBehind), fill('secondary_500', hillsInFront)]
export const harbour: Part[] = [
  fill('sea', 'M0 146h390v44H0z'),
  line('secondary_400', 4, 'M20 160h40M110 172h56M300 162h50M230 178h30'),
]
export const ferry: Part[] = [
  fill('primary', 'M176 148h62l-8 14h-48z'),
  fill('white', rect(186, 138, 42, 10, 2), rect(194, 130, 22, 8, 2)),
  dashed(0.1, 7, line('sea', 3, 'M192 143h32')),
]
