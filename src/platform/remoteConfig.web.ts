import { fetchFromGateway } from './gatewayServices'
import type { remoteConfig as phoneConfig } from './remoteConfig'

let values: Record<string, unknown> = {}
let fetchedAt = -Infinity

const text = (key: string) => String(values[key] ?? '')

export const remoteConfig: typeof phoneConfig = {
  async fetch(minimumIntervalInSeconds) {
    if (Date.now() - fetchedAt < minimumIntervalInSeconds * 1000) return
    const reply = await fetchFromGateway('/remote-config')
    values = reply.ok ? await reply.json() : {}
    fetchedAt = Date.now()
  },
  text,
  flag: key => /^(1|true|t|yes|y|on)$/i.test(text(key)),
}
