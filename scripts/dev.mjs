// The app with every change in it a moment after it was saved, beside the local gateway.
import { spawn } from 'node:child_process'
import { installPackages } from './install.mjs'

const gateway = 'http://localhost:4100'

installPackages()
const settings = { ...process.env, EXPO_PUBLIC_HOST: gateway, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }
const children = [
  spawn('npx', ['tsx', 'watch', 'gateway/main.ts'], {
    stdio: 'inherit',
    env: { ...settings, APP_FOLDER: 'none', PORT: '4100' },
  }),
  spawn('npx', ['expo', 'start', '--web', '--port', '8081'], { stdio: 'inherit', env: settings }),
]
for (const child of children) child.on('exit', () => children.forEach(other => other.kill()))
