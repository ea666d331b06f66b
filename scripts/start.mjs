// Installs what is missing, builds the app when its source is newer than the last build, and serves it.
import { existsSync, readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { bundle, installPackages, run } from './install.mjs'

const newest = path =>
  statSync(path).isDirectory()
    ? Math.max(0, ...readdirSync(path).map(name => newest(join(path, name))))
    : statSync(path).mtimeMs

installPackages()

const built = 'dist/web/index.html'
const sources = ['src', 'public', '.env', 'app.config.ts', 'metro.config.js', 'package-lock.json']
if (!existsSync(built) || Math.max(...sources.map(newest)) > statSync(built).mtimeMs) bundle('web')

run('npx', ['tsx', 'gateway/main.ts'])
