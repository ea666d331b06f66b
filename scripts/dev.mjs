// The app with every change in it a moment after it was saved, beside the local gateway.
import { installPackages, OFFLINE } from './install.mjs'
import { freePort, gateway, runTogether, tool } from './machine.mjs'

installPackages()
const [lender, app] = [await freePort(4100), await freePort(8081)]
const env = { ...OFFLINE, EXPO_PUBLIC_HOST: `http://localhost:${lender}` }
runTogether(
  [gateway('--watch'), { ...env, PORT: lender, APP_FOLDER: 'none' }],
  [tool('expo', 'start', '--web', '--port', app), env],
)
