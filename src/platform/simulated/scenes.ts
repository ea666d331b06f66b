import { hasDocument } from '../htmlDocument'

/** Drawings of what the simulated camera sees. Each is 300 x 426, nearly the shape of an A4 page. */

const svg = (body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 426" font-family="Lato, 'Noto Sans CJK TC', sans-serif">${body}</svg>`

const rect = (x: number, y: number, width: number, height: number, fill: string, round = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}" fill="${fill}"/>`

const words = (x: number, y: number, size: number, text: string, look = 'fill="#3C3C3C"') =>
  `<text x="${x}" y="${y}" font-size="${size}" ${look}>${text}</text>`

const BOLD = 'fill="#3C3C3C" font-weight="800"'
const FAINT = 'fill="#818181"'

const table = `${rect(0, 0, 300, 426, '#AEE4F6')}<path d="M0 330 300 250V426H0z" fill="#95DDF5"/>`

const face = `
  <path d="M-31 -28a31 34 0 0 1 62 0V-6a6 6 0 0 1-6 6h-50a6 6 0 0 1-6-6z" fill="#3C3C3C"/>
    <path d="M-52 92c2-32 22-42 52-42s50 10 52 42z" fill="#FF0000"/>
  <path d="M14 51c24 3 37 14 38 41H22z" fill="#DF0000"/>
  <path d="M-12 18h24v33a12 9 0 0 1-24 0z" fill="#FFB9B9"/>
  <path d="M-27 -22a27 24 0 0 1 54 0V2a27 29 0 0 1-54 0z" fill="#FFD7D7"/>
  <path d="M-28 -16c18 0 32-6 38-16 4 8 10 14 18 16v-14a28 26 0 0 0-56 0z" fill="#3C3C3C"/>
  <circle cx="-10" cy="-4" r="3" fill="#3C3C3C"/><circle cx="11" cy="-4" r="3" fill="#3C3C3C"/>
  <path d="M-8 12c5 6 12 6 17 0" fill="none" stroke="#BF0000" stroke-width="3" stroke-linecap="round"/>`

const card = (ground: string, facet: string, content: string) => `${table}
  <g transform="rotate(-2 150 213)">
    ${rect(30, 137, 240, 152, ground, 12)}<path d="M170 137h88a12 12 0 0 1 12 12v128a12 12 0 0 1-12 12H110z" fill="${facet}"/>
    ${content}
  </g>`

const chip = (x: number, y: number) =>
  `${rect(x, y, 30, 23, '#FAA71A', 5)}<path d="M${x} ${y + 11.5}h30M${x + 15} ${y}v23" stroke="#FFE1AE" stroke-width="1.5"/>`

const lines = (from: number, widths: number[]) =>
  widths.map((width, i) => rect(48, from + i * 13, width, 5, '#DEDEDE', 2.5)).join('')

export const SCENES = {
  letter: svg(`${table}
    <g transform="rotate(-2 150 213)">
      ${rect(28, 34, 244, 356, '#FFFFFF', 3)}
      <circle cx="60" cy="66" r="12" fill="#00B4F0"/><path d="m60 57-6 10h5l-1 8 7-11h-5z" fill="#FFFFFF"/>
      ${words(80, 64, 13, 'Harbour Power', BOLD)}${words(80, 77, 9, '海港電力', FAINT)}
      ${words(48, 112, 11, 'CHAN TAI MAN 陳大文', BOLD)}
      ${words(48, 126, 9, 'Flat 8, 12/F, Lantern Court', FAINT)}${words(48, 138, 9, '18 Harbour Lane, Central', FAINT)}
      ${words(48, 174, 12, 'Electricity bill 電費單', BOLD)}
      ${lines(190, [204, 196, 204, 150])}
      ${rect(48, 256, 204, 44, '#ECF5F8', 6)}${words(60, 283, 11, 'Total 總額')}
      ${words(238, 284, 16, 'HK$ 412.00', `${BOLD} text-anchor="end"`)}
      ${lines(318, [204, 188, 110])}
    </g>`),
  bankCard: svg(
    card(
      '#FF0000',
      '#DF0000',
      `${words(48, 166, 13, 'Harbour Bank 海港銀行', 'fill="#FFFFFF" font-weight="800"')}${chip(48, 186)}
      ${words(48, 240, 15, '012 345 678901 888', 'fill="#FFFFFF" letter-spacing="1"')}
      ${words(48, 268, 10, 'CHAN TAI MAN', 'fill="#FFD7D7"')}`,
    ),
  ),
  identityCard: svg(
    card(
      '#E0F7FF',
      '#C6EAF6',
      `${words(48, 160, 10, 'SAMPLE IDENTITY CARD 身份證樣本', BOLD)}
      <clipPath id="photo">${rect(48, 172, 62, 80, '#FFFFFF', 6)}</clipPath>
      <g clip-path="url(#photo)">${rect(48, 172, 62, 80, '#FFFFFF')}<g transform="translate(79 210) scale(.62)">${face}</g></g>
      ${words(122, 188, 15, '陳大文', BOLD)}${words(122, 204, 11, 'CHAN, Tai Man')}
      ${words(122, 222, 9, '01-02-1990  M', FAINT)}${chip(228, 176)}
      ${words(252, 272, 14, 'Y123456(9)', `${BOLD} text-anchor="end"`)}${lines(264, [60])}`,
    ),
  ),
  face: svg(`${rect(0, 0, 300, 426, '#D0F3FF')}
    <circle cx="150" cy="205" r="150" fill="#E0F7FF"/>
    <g transform="translate(150 205) scale(2.4)">${face}</g>`),
}

export type Scene = keyof typeof SCENES

/**
 * Returns a JPEG photo of something that the simulated camera can see, such as a face. `quality` is the quality of the
 * compression, from 0 to 1. Without an HTML document, as in most unit tests, the file contains only the name of the
 * scene.
 */
export async function renderPhoto(scene: Scene, quality: number): Promise<File> {
  const photo = hasDocument() ? await draw(SCENES[scene], quality) : scene
  return new File([photo], `${scene}.jpg`, { type: 'image/jpeg' })
}

async function draw(picture: string, quality: number) {
  const image = new Image()
  image.src = `data:image/svg+xml,${encodeURIComponent(picture)}`
  await image.decode()
  const canvas = document.createElement('canvas')
  canvas.width = 1645
  canvas.height = 2336
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height)
  return new Promise<Blob>(resolve => canvas.toBlob(photo => resolve(photo!), 'image/jpeg', quality))
}
