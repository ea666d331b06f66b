// Builds the bundle of one platform (web, android or ios) into dist: node scripts/bundle.mjs web
import { readFileSync, writeFileSync } from 'node:fs'
import { OFFLINE, run, WEB_BUNDLE } from './install.mjs'
import { packageCommand } from './machine.mjs'

const platform = process.argv[2]
const folder = `dist/${platform}`
const env = platform === 'web' ? WEB_BUNDLE : OFFLINE
run(packageCommand('expo', 'export', '--platform', platform, '--output-dir', folder), { env })

// Expo loads the code that several screens share at the start. Here the page only names that file, and
// src/platform/sharedCode.web.ts loads it later: before the first screen that needs it, or once the home screen can be
// used.
if (platform === 'web') {
  const page = `${folder}/index.html`
  const shared = /<script src="([^"]*\/__common[^"]*)" defer><\/script>/
  const html = readFileSync(page, 'utf8').replace(shared, '<link id="shared-code" as="script" href="$1">')
  writeFileSync(page, html)
}
