// Renders the app's screens as iPhones and Android phones show them. Browsers lay out differently and have no system
// bars.
//
//   npm run look                          all screens, in Chinese
//   npm run look -- Repayment             screens with this text in their name
//   npm run look -- --english Repayment   the same in English
//   npm run look -- --journeys            the main user journeys, one picture after each press
//   npm run look -- --kit                 all controls
import { chromium } from '@playwright/test'
import { spawnSync } from 'node:child_process'
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { installPackages } from './install.mjs'
import { findTestBrowser, packageCommand } from './machine.mjs'
import { renderViews, PAGE, showAnimations } from './renderViews.mjs'

installPackages()
const args = process.argv.slice(2)
const has = option => args.includes(`--${option}`)
const tests = has('journeys')
  ? 'src/app/userJourneys/\\w+(?<!ByScreenReader)\\.native'
  : has('kit')
    ? 'src/kit/everySample'
    : 'src/app/everyScreen'
const wanted = args.filter(arg => !arg.startsWith('--')).join('|')
const folder = 'dist/look'

rmSync(folder, { recursive: true, force: true })
mkdirSync(folder, { recursive: true })
const env = { LOOK_INTO: folder, LOOK_AT: wanted, ...(has('english') && { LOOK_IN: 'en' }) }
const [command, options] = packageCommand('jest', '--selectProjects', 'iOS', 'Android', '--testPathPattern', tests)
// The pictures are also useful if a test fails.
spawnSync(command, options, { stdio: 'inherit', env: { ...process.env, ...env } })

// Phones position characters between pixels.
const browserArgs = ['--font-render-hinting=none', '--enable-font-subpixel-positioning']
const browser = await chromium.launch({ executablePath: findTestBrowser(), args: browserArgs })
const page = await browser.newPage({ deviceScaleFactor: 2 })
await page.setContent(PAGE)
await page.addScriptTag({ path: 'node_modules/lottie-web/build/player/lottie_svg.min.js' })

const drawings = readdirSync(folder).filter(file => file.endsWith('.json'))
for (const file of drawings) {
  const { screen, views } = JSON.parse(readFileSync(join(folder, file), 'utf8'))
  const size = { width: Math.ceil(screen.width), height: Math.ceil(screen.height) }
  await page.setViewportSize(size)
  const phone = page.locator('#phone')
  await phone.evaluate(
    (element, [html, { width, height }]) => {
      Object.assign(element.style, { width: `${width}px`, height: `${height}px` })
      element.innerHTML = html
    },
    [renderViews(views), size],
  )
  await page.evaluate(showAnimations)
  await page.screenshot({ path: join(folder, file.replace('.json', '.png')) })
  rmSync(join(folder, file))
}
await browser.close()

// Shows the pictures of both systems next to each other.
const names = [...new Set(drawings.map(file => file.replace(/-(ios|android)\.json$/, '')))].sort()
const row = name =>
  `<h2>${name}</h2>${['ios', 'android'].map(system => `<img loading="lazy" width="390" src="${name}-${system}.png">`).join(' ')}`
writeFileSync(join(folder, 'index.html'), `<!doctype html><meta charset="utf-8">${names.map(row).join('')}`)
console.log(`\n${drawings.length} pictures were written. Open ${folder}/index.html`)
