import { createServer, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'

type Respond = (reply: ServerResponse) => void

// A local server for audio recordings. It runs while the tests of the file run.

/** The start of an MP3 file. The simulated phone takes it for a whole recording. */
export const MP3 = 'ID3\x04\0\0\0\0\0'
/**
 * Assign the result to `audioServer.answer`. The server then responds with these bytes, and without a content type.
 * Each character is one byte, such as "\xff".
 */
export const respondWith = (bytes: string) => (reply: ServerResponse) => void reply.end(Buffer.from(bytes, 'latin1'))

/** `address` is that of a recording on the server. `answer` responds to every request, and tests may replace it. */
export const audioServer = { address: '', answer: respondWith(MP3) as Respond }

const server = createServer((_, reply) => audioServer.answer(reply))
beforeAll(async () => {
  await new Promise<void>(go => server.listen(0, '127.0.0.1', go))
  const { port } = server.address() as AddressInfo
  audioServer.address = `http://127.0.0.1:${port}/confirmation-audio/en/LOAN_AGREE/54000000001`
})
afterAll(() => {
  server.close()
  server.closeAllConnections()
})
