import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { catalogue } from './catalogue'
import { toLottie } from './drawing/lottie'
import { getDecimals, toSvgMarks, toSvg } from './drawing/svg'

/**
 * Writes `dist/art/index.html`, which shows all icons, pictures and playing animations. Run it with
 * `npx tsx art/preview.ts`.
 */
const kilobytes = (text: string) => `${(text.length / 1000).toFixed(1)} kB`

function figure(name: string, size: { width: number; height: number }, scale: number, notes: string[], content = '') {
  const box = `width:${size.width * scale}px;height:${size.height * scale}px`
  const caption = [`${size.width} × ${size.height}`, ...notes].join(', ')
  return `<figure><div class="box" data-name="${name}" style="${box}">${content}</div>
<figcaption>${name}<br><small>${caption}</small></figcaption></figure>`
}

const icons = Object.entries(catalogue.icons).map(([name, { size, parts }]) =>
  figure(name, { width: size, height: size }, 2, [], toSvg(size, size, toSvgMarks(parts, 2))),
)

const pictures = Object.entries(catalogue.pictures).map(([name, picture]) => {
  const svg = toSvg(picture.width, picture.height, toSvgMarks(picture.parts, getDecimals(picture.width)))
  return figure(name, picture, Math.min(picture.width < 60 ? 3 : 1, 375 / picture.width), [kilobytes(svg)], svg)
})

const documents = Object.fromEntries(Object.entries(catalogue.animations).map(([name, one]) => [name, toLottie(one)]))
const animations = Object.entries(catalogue.animations).map(([name, animation]) => {
  const notes = [`${animation.frames} frames`, `${animation.rate} fps`, kilobytes(JSON.stringify(documents[name]))]
  return figure(name, animation, Math.min(animation.width < 60 ? 3 : 1.5, 375 / animation.width), notes)
})

const grounds = ['#fff', '#d0f3ff', '#f00', '#3c3c3c'].map(
  color => `<button style="background:${color}" onclick="document.body.style.background='${color}'"></button>`,
)

const page = `<!doctype html>
<meta charset="utf-8">
<title>Icons, pictures and animations</title>
<style>
  body { margin: 0; font: 12px Lato, sans-serif; color: #818181; background: #fff }
  nav { position: sticky; top: 0; padding: 12px 24px; background: #fafafa; z-index: 1 }
  nav button { width: 28px; height: 28px; border-radius: 14px; border: 1px solid #c2c2c2; margin-right: 8px }
  section { display: flex; flex-wrap: wrap; gap: 24px; padding: 24px; align-items: flex-end }
  figure { margin: 0; text-align: center }
  .box { margin: 0 auto 8px; outline: 1px dashed #c2c2c266 }
  .box > svg { display: block; width: 100%; height: 100% }
</style>
<nav>${grounds.join('')}</nav>
${[icons, pictures, animations].map(figures => `<section>${figures.join('\n')}</section>`).join('\n')}
<script>${readFileSync(require.resolve('lottie-web/build/player/lottie_light.min.js'), 'utf8')}</script>
<script>
  const documents = ${JSON.stringify(documents)}
  for (const container of document.querySelectorAll('[data-name]')) {
    const animationData = documents[container.dataset.name]
    if (animationData) lottie.loadAnimation({ container, renderer: 'svg', loop: true, animationData })
  }
</script>
`

const file = join(__dirname, '../dist/art/index.html')
mkdirSync(join(file, '..'), { recursive: true })
writeFileSync(file, page)
console.log(file)
