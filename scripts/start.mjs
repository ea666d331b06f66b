// Installs what is missing, builds the app when its source is newer than the last build, and serves it.
import { existsSync } from 'node:fs'
import { buildBundle, installPackages, getNewestChange, run, SETTINGS_FILES } from './install.mjs'
import { gatewayCommand } from './machine.mjs'

installPackages()

const built = 'dist/web/index.html'
const sources = ['src', 'public', ...SETTINGS_FILES, 'app.config.ts', 'metro.config.js', 'package-lock.json']
if (!existsSync(built) || getNewestChange(...sources) > getNewestChange(built)) buildBundle('web')

run(gatewayCommand())
