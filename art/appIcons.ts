import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { findTestBrowser } from '../scripts/machine.mjs'
import { fill, place, rect, type Part } from './drawing'
import { toSvgMarks, toSvg } from './drawing/svg'
import { logo } from './shapes/logo'

/**
 * Renders the app's icons, which the systems need as PNG, into `src/assets/images`. Run it with
 * `npx tsx art/appIcons.ts`. It needs Chromium.
 */
const middle = (scale: number, ...parts: Part[]) => place({ at: [24, 24], pin: [21, 22], scale }, ...parts)
const ground = fill('primary', rect(0, 0, 48, 48))

const rasters: Record<string, { size: number; parts: Part[] }> = {
  icon: { size: 1024, parts: [ground, middle(1.35, logo('white', 'primary_200'))] },
  // Android cuts off the outer third.
  adaptiveIcon: { size: 1024, parts: [middle(0.8, logo('white', 'primary_200'))] },
  // Android uses only the shape, and gives it a colour.
  notificationIcon: { size: 96, parts: [middle(1.6, logo('white', 'white'))] },
}

async function draw() {
  const folder = join(__dirname, '../src/assets/images')
  mkdirSync(folder, { recursive: true })
  const browser = await chromium.launch({ executablePath: findTestBrowser() })
  const page = await browser.newPage()
  for (const [name, { size, parts }] of Object.entries(rasters)) {
    await page.setViewportSize({ width: size, height: size })
    await page.setContent(`<body style="margin:0">${toSvg(48, 48, toSvgMarks(parts, 2), 'style="display:block"')}`)
    await page.screenshot({ path: join(folder, `${name}.png`), omitBackground: true })
  }
  await browser.close()
}

void draw()
