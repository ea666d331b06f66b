// Plain Node.js: this runs before anything is installed.
import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'

/** Runs a command to its end, shows its output and ends this process when the command fails. */
export function run(command, args, env = {}, cwd = process.cwd()) {
  console.log(`> ${command} ${args.join(' ')}`)
  const { status } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env }, cwd })
  if (status !== 0) process.exit(status ?? 1)
}

export function installPackages() {
  const done = 'node_modules/.package-lock.json'
  const fresh = existsSync(done) && statSync(done).mtimeMs >= statSync('package-lock.json').mtimeMs
  if (!fresh) run('npm', ['ci'])
}

export const EXPORT_SETTINGS = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
  EXPO_UNSTABLE_TREE_SHAKING: '1',
}

export const bundle = platform => run('node', ['scripts/bundle.mjs', platform])
