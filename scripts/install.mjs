// Plain Node.js: this runs before anything is installed.
import { spawnSync } from 'node:child_process'
import { existsSync, readdirSync, rmSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { scriptCommand, packageCommand } from './machine.mjs'

/** What has to be installed for a command whose name doesn't tell. */
const PROGRAM_NAMES = { pod: 'CocoaPods', xcodebuild: 'Xcode' }

/** Runs a command to its end, shows its output and ends this process when the command fails. */
export function run([command, args = []], { env = {}, ...options } = {}) {
  console.log(
    `> ${[command, ...args]
      .join(' ')
      .replace(process.execPath, 'node')
      .replace(/\S*node_modules./, '')}`,
  )
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env }, ...options })
  if (error) console.error(`This needs ${PROGRAM_NAMES[command] ?? command}, which can't be started: ${error.message}`)
  if (status !== 0) process.exit(status ?? 1)
}

export function installPackages() {
  const done = 'node_modules/.package-lock.json'
  const fresh = existsSync(done) && statSync(done).mtimeMs >= statSync('package-lock.json').mtimeMs
  if (!fresh) run(['npm ci'], { shell: true })
}

/** The settings of the local build. Whoever builds may have some of their own. */
export const SETTINGS_FILES = ['.env', '.env.local'].filter(existsSync)

/** When the newest of these files and folders was changed. */
export const getNewestChange = (...paths) =>
  Math.max(
    0,
    ...paths.map(path =>
      statSync(path).isDirectory()
        ? getNewestChange(...readdirSync(path).map(name => join(path, name)))
        : statSync(path).mtimeMs,
    ),
  )

/** Expo stays on this machine. */
export const OFFLINE = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }

/** People wait for the browser's script, so it leaves out what nobody calls. */
export const WEB_BUNDLE = { ...OFFLINE, EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1' }

/** Writes a system's native project. Nothing stays of one that was written for something else. */
export function writeProject(system, env = {}) {
  rmSync(system, { recursive: true, force: true })
  run(packageCommand('expo', 'prebuild', '--no-install', '--platform', system), { env })
}

export const buildBundle = platform => run(scriptCommand('bundle', platform))
