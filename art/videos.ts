import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { findTestBrowser } from '../scripts/machine.mjs'
import { COLORS } from '../src/ui/colors'
import {
  circle,
  faded,
  fill,
  keys,
  line,
  place,
  rect,
  type Animation,
  type Group,
  type Ink,
  type Part,
  type Point,
} from './drawing'
import { toLottie } from './drawing/lottie'
import { face, faceFrame, identityCard } from './shapes/identity'
import { phone, tick } from './shapes/things'

/**
 * Records the videos that explain how to photograph an identity card and a face, into `src/assets/films`. Run it with
 * `npx tsx art/videos.ts`. It needs Chromium, ffmpeg, and the fonts Lato and Noto Sans CJK. The videos are taller than
 * any phone and have the background of their screen, so their edges are invisible.
 */
const WIDTH = 360
const HEIGHT = 880
const RATE = 25
/** The app enables the button after ten seconds, so the videos are longer. */
const FRAMES = 12 * RATE

type Caption = { until: number; en: string; tc: string }
type VideoContent = { parts: Part[]; captions: Caption[] }

const inPhone = (...screen: Part[]): Part[] => [
  place({ at: [180, 118], scale: 2.7, pin: [42, 0] }, phone(fill('secondary_300', rect(6, 8, 72, 136, 9)), ...screen)),
]
const badge = (ink: Ink, sign: string, from: number, to: number, at: Point): Group =>
  place(
    { at, scale: keys([0, 0], [from, 0], [from + 10, 1, 'pop'], [to, 1], [to + 6, 0, 'in']) },
    fill(ink, circle(0, 0, 22)),
    line('white', 6, sign),
  )
const cross = 'M-8-8 8 8M8-8-8 8'
const END = FRAMES + 20

const frame = 'M12 44v-8h8M64 36h8v8M72 82v8h-8M20 90h-8v-8'

const videos: Record<string, VideoContent> = {
  hkid: {
    captions: [
      { until: 78, en: 'Place your card inside the frame', tc: '將身份證放在框內' },
      { until: 166, en: 'Keep it free from glare', tc: '避免反光' },
      { until: END, en: 'Hold still until it is read', tc: '保持不動，直至完成掃描' },
    ],
    parts: inPhone(
      place(
        {
          at: keys<Point>([0, [74, 130]], [14, [74, 130]], [48, [42, 63], 'out']),
          turn: keys([0, 34], [14, 34], [48, 0, 'out']),
          pin: [108, 68],
          scale: 0.25,
        },
        identityCard,
      ),
      place(
        {
          at: keys<Point>(
            [0, [80, 22]],
            [80, [80, 22]],
            [104, [50, 58], 'out'],
            [142, [50, 58]],
            [160, [0, 100], 'in'],
          ),
          scale: keys([0, 0], [80, 0], [96, 1], [146, 1], [160, 0]),
        },
        faded(0.85, fill('white', circle(0, 0, 12))),
      ),
      line('white', 2, frame),
      place({ scale: keys([0, 0], [214, 1, 'hold']) }, line('green', 2.5, frame)),
      place(
        {
          at: keys<Point>([0, [42, 40]], [172, [42, 40]], [192, [42, 86]], [212, [42, 40]]),
          scale: keys([0, 0], [172, 1, 'hold'], [213, 0, 'hold']),
        },
        line('primary', 2, 'M-28 0h56'),
      ),
      place(
        { at: [42, 116], scale: 0.42 },
        badge('primary', cross, 106, 140, [0, 0]),
        badge('green', tick, 216, END, [0, 0]),
      ),
    ),
  },
  selfie: {
    captions: [
      { until: 78, en: 'Keep your face inside the frame', tc: '將面部保持在框內' },
      { until: 166, en: 'Nothing may cover your face', tc: '請勿遮蓋面部' },
      { until: END, en: 'Hold still while the colours change', tc: '螢幕轉色時請保持不動' },
    ],
    parts: inPhone(
      ...(['gold_light', 'secondary_light', 'primary_200'] as const).map((ink, i) =>
        place(
          { opacity: keys([0, 0], [172 + 14 * i, 1, 'hold'], [186 + 14 * i, 0, 'hold']) },
          fill(ink, rect(6, 8, 72, 136, 9)),
        ),
      ),
      place(
        { at: keys<Point>([0, [24, 92]], [14, [24, 92]], [50, [42, 62], 'out']), scale: 0.5 },
        face,
        place(
          {
            at: keys<Point>([0, [0, 0]], [128, [0, 0]], [150, [130, -60], 'in']),
            scale: keys([0, 0], [84, 0], [94, 1, 'pop'], [140, 1], [150, 0]),
            turn: keys([0, 0], [128, 0], [150, 60, 'in']),
          },
          line('secondary_500', 3, 'M-27 2l-2-8M27 2l2-8'),
          fill('white', 'M-24 2c16-5 32-5 48 0v12c0 10-12 17-24 17s-24-7-24-17z'),
          line('secondary_300', 2.5, 'M-14 12h28M-12 19h24'),
        ),
      ),
      place({ at: [42, 62], scale: 0.5 }, line('white', 4, faceFrame)),
      place({ at: [42, 62], scale: keys([0, 0], [214, 0.5, 'hold']) }, line('green', 5, faceFrame)),
      place(
        { at: [42, 124], scale: 0.42 },
        badge('primary', cross, 100, 126, [0, 0]),
        badge('green', tick, 216, END, [0, 0]),
      ),
    ),
  },
}

const renderPage = (animation: Animation) => `<!doctype html><meta charset="utf-8">
<style>
  body { margin: 0; width: ${WIDTH}px; height: ${HEIGHT}px; overflow: hidden;
    background: linear-gradient(${COLORS.tutorial_top}, ${COLORS.tutorial_bottom}) }
  p { position: absolute; top: 546px; left: 30px; right: 30px; margin: 0; text-align: center; color: ${COLORS.gray_900};
    font: 900 21px/1.3 Lato, 'Noto Sans CJK HK' }
</style>
<div id="animation"></div><p></p>
<script>${readFileSync(require.resolve('lottie-web/build/player/lottie_light.min.js'), 'utf8')}</script>
<script>
  const player = lottie.loadAnimation({ container: document.querySelector('#animation'), renderer: 'svg', autoplay: false,
    animationData: ${JSON.stringify(toLottie(animation))} })
  function show(frame, caption) {
    player.goToAndStop(frame, true)
    document.querySelector('p').textContent = caption
  }
</script>`

async function record() {
  const folder = join(__dirname, '../src/assets/films')
  mkdirSync(folder, { recursive: true })
  const browser = await chromium.launch({ executablePath: findTestBrowser() })
  for (const [subject, { parts, captions }] of Object.entries(videos)) {
    const page = await browser.newPage({ viewport: { width: WIDTH, height: HEIGHT }, deviceScaleFactor: 2 })
    await page.setContent(renderPage({ width: WIDTH, height: HEIGHT, frames: FRAMES, rate: RATE, parts }))
    for (const language of ['en', 'tc'] as const) {
      const pictures = mkdtempSync(join(tmpdir(), 'video-'))
      for (let at = 0; at < FRAMES; at++) {
        const caption = captions.find(({ until }) => at < until)![language]
        await page.evaluate(`show(${at}, ${JSON.stringify(caption)})`)
        await page.screenshot({ path: join(pictures, `${String(at).padStart(3, '0')}.jpeg`), quality: 95 })
      }
      const name = subject === 'hkid' ? `hkid_${language}_2018` : `selfie_${language}`
      const colours = 'scale=out_color_matrix=bt709:out_range=tv,format=yuv420p'
      const tags = ['-colorspace', 'bt709', '-color_primaries', 'bt709', '-color_trc', 'bt709', '-color_range', 'tv']
      execFileSync('ffmpeg', [
        ...['-y', '-loglevel', 'error', '-framerate', `${RATE}`, '-i', join(pictures, '%03d.jpeg'), '-vf', colours],
        ...['-c:v', 'libx264', '-preset', 'veryslow', '-tune', 'animation', '-crf', '24', ...tags],
        ...['-movflags', '+faststart', join(folder, `${name}.mp4`)],
      ])
      rmSync(pictures, { recursive: true })
    }
  }
  await browser.close()
}

void record()
