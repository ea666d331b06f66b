import { createServer, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'

type Answer = (reply: ServerResponse) => void

export const MP3 = 'ID3\x04\0\0\0\0\0'
/** As plain as a server can be: it sends a recording whole, and doesn't say what it is. */
export const send = (content: string) => (reply: ServerResponse) => void reply.end(Buffer.from(content, 'latin1'))

/** Gives each call the answer of the moment. */
export const plainServer = { address: '', answer: send(MP3) as Answer }

const server = createServer((_, reply) => plainServer.answer(reply))
beforeAll(async () => {
  await new Promise<void>(go => server.listen(0, '127.0.0.1', go))
  const { port } = server.address() as AddressInfo
  plainServer.address = `http://127.0.0.1:${port}/confirmation-audio/en/LOAN_AGREE/54000000001`
})
afterAll(() => {
  server.close()
  server.closeAllConnections()
})
