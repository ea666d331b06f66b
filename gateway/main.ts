import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import { buildGateway } from './server'
import { listenOnFreePort, serveApp } from './web'

// The gateway needs the app's secret to check links to unfinished applications.
process.loadEnvFile('.env')

const { APP_FOLDER = 'dist/web', PORT, OPEN_TO_NETWORK } = process.env
/** With `OPEN_TO_NETWORK`, phones in the network can reach the gateway. It is used only if `PORT` is set. */
const host = OPEN_TO_NETWORK ? '0.0.0.0' : '127.0.0.1'

async function main() {
  const folder = resolve(APP_FOLDER)
  const gateway = buildGateway()
  const hasApp = existsSync(folder)
  if (hasApp) await serveApp(gateway, folder)
  const address = await (PORT ? gateway.listen({ port: Number(PORT), host }) : listenOnFreePort(gateway, 4100))
  console.log(`${hasApp ? 'Tallyra' : 'The lender'} is ready: ${address.replace('127.0.0.1', 'localhost')}`)
}

main().catch((error: Error) => {
  console.error(`Tallyra can't start: ${error.message}`)
  process.exitCode = 1
})
