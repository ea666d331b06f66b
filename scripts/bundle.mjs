// Builds the bundle of a platform (web, android or ios) into dist: node scripts/bundle.mjs web
// Builds those of several platforms into one folder, which takes less time: node scripts/bundle.mjs android ios
import { readFileSync, writeFileSync } from 'node:fs'
import { OFFLINE, run, WEB_BUNDLE } from './install.mjs'
import { packageCommand } from './machine.mjs'

const platforms = process.argv.slice(2)
const folder = `dist/${platforms.join('-')}`
const isWeb = platforms.includes('web')
const options = platforms.flatMap(platform => ['--platform', platform])
run(packageCommand('expo', 'export', ...options, '--output-dir', folder), { env: isWeb ? WEB_BUNDLE : OFFLINE })

// Expo loads the code that several screens share at the start. Here the page only names that file, and
// src/platform/sharedCode.web.ts loads it later: before the first screen that needs it, or once the home screen can be
// used.
if (isWeb) {
  const page = `${folder}/index.html`
  const shared = /<script src="([^"]*\/__common[^"]*)" defer><\/script>/
  const html = readFileSync(page, 'utf8').replace(shared, '<link id="shared-code" as="script" href="$1">')
  writeFileSync(page, html)
}
