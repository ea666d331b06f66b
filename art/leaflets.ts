/*
 * Loads the `key-facts` HTML of `CARD_TERMS` into a Chromium page and saves a screenshot of it as
 * a PNG for each of the two languages. The style sheet is built while the module loads, with fonts
 * and colours written into it. Importing the module is enough to start a run, since the last line
 * calls `draw`.
 */
import { mkdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { CARD_TERMS } from '../gateway/content/cardTerms'
import { findTestBrowser } from '../scripts/machine.mjs'
import { COLORS } from '../src/ui/colors'

/**
 * The fonts travel inside the style sheet as base64, because a page filled through `setContent`
 * has no folder from which relative font paths could be resolved.
 */
const embedFont = (path: string) => `url(data:font/ttf;base64,${readFileSync(join(__dirname, '..', path), 'base64')})`

const STYLE = `
  @font-face { font-family: Lato; src: ${embedFont('src/assets/fonts/Lato-Regular.ttf')} }
  @font-face { font-family: Lato; src: ${embedFont('src/assets/fonts/Lato-Bold.ttf')}; font-weight: 700 }
  @font-face { font-family: Noto; src: ${embedFont('gateway/drawing/fonts/NotoSansHK-Regular.ttf')} }
  body { margin: 0; padding: 22px 18px; color: ${COLORS.gray_900}; font: 15px/1.4 Lato, Noto, sans-serif }
  h1 { margin: 0 0 12px; font-size: 20px }
  table { width: 100%; border-collapse: collapse }
  td { padding: 12px 0; border-bottom: 1px solid ${COLORS.gray_400}; vertical-align: baseline }
  td:last-child { padding-left: 12px; font-weight: 700; text-align: right }`

/**
 * Renders the credit card's key facts, which the lender sends as a picture, into `gateway/content/leaflets`. Run it
 * with `npx tsx art/leaflets.ts`. It needs Chromium.
 */
async function draw() {
  const folder = join(__dirname, '../gateway/content/leaflets')
  mkdirSync(folder, { recursive: true })
  const browser = await chromium.launch({ executablePath: findTestBrowser() })
  // A width of 340 at factor 2 gives a PNG 680 pixels wide. The height is just a minimum, as
  // `fullPage` extends the shot to the end of the table.
  const page = await browser.newPage({ viewport: { width: 340, height: 400 }, deviceScaleFactor: 2 })
  for (const language of ['en', 'tc'] as const) {
    const { title, html } = CARD_TERMS['key-facts']![language]
    await page.setContent(`<style>${STYLE}</style><h1>${title}</h1>${html}`)
    // Embedded fonts are decoded asynchronously too. Without this wait the shot could show
    // fallback letters.
    await page.evaluate(() => document.fonts.ready)
    await page.screenshot({ path: join(folder, `${language}.png`), fullPage: true })
  }
  await browser.close()
}

void draw()
