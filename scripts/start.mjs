// Installs missing packages, builds the app if its source has changed, and starts the local gateway, which serves it.
import { existsSync } from 'node:fs'
import { buildBundle, installPackages, getNewestChange, run, SETTINGS_FILES } from './install.mjs'
import { gatewayCommand } from './machine.mjs'

installPackages()

const built = 'dist/web/index.html'
const sources = ['src', 'public', ...SETTINGS_FILES, 'app.config.ts', 'metro.config.js', 'package-lock.json']
if (!existsSync(built) || getNewestChange(...sources) > getNewestChange(built)) buildBundle('web')

run(gatewayCommand())
