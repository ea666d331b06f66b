import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import { buildGateway } from './server'
import { serveApp } from './web'

async function main() {
  const folder = resolve(process.env.APP_FOLDER ?? 'dist/web')
  const gateway = buildGateway()
  if (existsSync(folder)) await serveApp(gateway, folder)
  const address = await gateway.listen({ port: Number(process.env.PORT ?? 4100), host: '127.0.0.1' })
  console.log(`Tallyra is ready: ${address.replace('127.0.0.1', 'localhost')}`)
}

void main()
