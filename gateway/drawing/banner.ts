import type { Banner } from '../content/banners'
import { drawText } from './text'

/** Returns a banner as SVG text, 640 x 320. A lower `height` cuts off the same amount at the top and at the bottom. */
export function drawBanner(banner: Banner, language: 'en' | 'tc', height = 320) {
  const { title, text } = banner[language]
  const size = language === 'en' ? 42 : 46
  const lines = title.map((line, i) =>
    drawText(line, { x: 36, y: 118 + i * (size + 12), size, colour: banner.ink, isBold: true }),
  )
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 ${(320 - height) / 2} 640 ${height}" role="img"><title>${title.join(' ')}</title>` +
    `<rect width="640" height="320" fill="${banner.ground}"/>${banner.drawing}${lines.join('')}` +
    `${drawText(text, { x: 38, y: 232, size: 22, colour: '#606060' })}</svg>`
  )
}
