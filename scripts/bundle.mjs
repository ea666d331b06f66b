// Writes the bundle of one platform: node scripts/bundle.mjs web
import { readFileSync, writeFileSync } from 'node:fs'
import { OFFLINE, run, WEB_BUNDLE } from './install.mjs'
import { packageCommand } from './machine.mjs'

const platform = process.argv[2]
const folder = `dist/${platform}`
const env = platform === 'web' ? WEB_BUNDLE : OFFLINE
run(packageCommand('expo', 'export', '--platform', platform, '--output-dir', folder), { env })

// Expo lets the start fetch and read whatever two later screens share. Here the page only says where it is, and
// src/platform/sharedCode.web.ts brings it: before the first of them, or once home can be used.
if (platform === 'web') {
  const page = `${folder}/index.html`
  const shared = /<script src="([^"]*\/__common[^"]*)" defer><\/script>/
  const html = readFileSync(page, 'utf8').replace(shared, '<link id="shared-code" as="script" href="$1">')
  writeFileSync(page, html)
}
