// Installs what is missing, builds the app when its source is newer than the last build, and serves it.
import { existsSync } from 'node:fs'
import { bundle, installPackages, newest, run, SETTINGS } from './install.mjs'
import { gateway } from './machine.mjs'

installPackages()

const built = 'dist/web/index.html'
const sources = ['src', 'public', ...SETTINGS, 'app.config.ts', 'metro.config.js', 'package-lock.json']
if (!existsSync(built) || newest(...sources) > newest(built)) bundle('web')

run(gateway())
