// Uses only Node.js, because it runs before any package is installed.
import { spawnSync } from 'node:child_process'
import { existsSync, readdirSync, rmSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { scriptCommand, packageCommand } from './machine.mjs'

/** What to install for a command whose name doesn't say it. */
const PROGRAM_NAMES = { pod: 'CocoaPods', xcodebuild: 'Xcode' }

/** Runs a command, given as `[command, args]`, and shows its output. Ends this process if the command fails. */
export function run([command, args = []], { env = {}, ...options } = {}) {
  console.log(
    `> ${[command, ...args]
      .join(' ')
      .replace(process.execPath, 'node')
      .replace(/\S*node_modules./, '')}`,
  )
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env }, ...options })
  if (error) console.error(`${PROGRAM_NAMES[command] ?? command} is needed, but it can't be started: ${error.message}`)
  if (status !== 0) process.exit(status ?? 1)
}

/** Runs `npm ci` if `package-lock.json` has changed since the last installation. */
export function installPackages() {
  const done = 'node_modules/.package-lock.json'
  const fresh = existsSync(done) && statSync(done).mtimeMs >= statSync('package-lock.json').mtimeMs
  if (!fresh) run(['npm ci'], { shell: true })
}

/** Files with the settings of the local build. `.env.local` is optional. */
export const SETTINGS_FILES = ['.env', '.env.local'].filter(existsSync)

/** Returns the time of the latest change in these files and folders, in milliseconds. */
export const getNewestChange = (...paths) =>
  Math.max(
    0,
    ...paths.map(path =>
      statSync(path).isDirectory()
        ? getNewestChange(...readdirSync(path).map(name => join(path, name)))
        : statSync(path).mtimeMs,
    ),
  )

/** Keeps Expo from using the network. */
export const OFFLINE = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }

/** Removes unused code from the browser's bundle, so that the app starts faster. */
export const WEB_BUNDLE = { ...OFFLINE, EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1' }

/**
 * Generates the native project of `system` (android or ios). Deletes the old one first, which may be from another kind
 * of build.
 */
export function writeProject(system, env = {}) {
  rmSync(system, { recursive: true, force: true })
  run(packageCommand('expo', 'prebuild', '--no-install', '--platform', system), { env })
}

/** Builds the bundle of one platform: web, android or ios. */
export const buildBundle = platform => run(scriptCommand('bundle', platform))
