import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import { buildGateway } from './server'
import { listen, serveApp } from './web'

const { APP_FOLDER = 'dist/web', PORT } = process.env

async function main() {
  const folder = resolve(APP_FOLDER)
  const gateway = buildGateway()
  if (existsSync(folder)) await serveApp(gateway, folder)
  const address = await (PORT ? gateway.listen({ port: Number(PORT), host: '127.0.0.1' }) : listen(gateway, 4100))
  console.log(`Tallyra is ready: ${address.replace('127.0.0.1', 'localhost')}`)
}

main().catch((error: Error) => {
  console.error(`Tallyra can't start: ${error.message}`)
  process.exitCode = 1
})
