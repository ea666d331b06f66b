import { createServer, type IncomingMessage, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { sendMultipart } from './transfer'

let server: Server
let address: string
let received: { type: string; device?: string; body: Buffer }

const readBody = async (request: IncomingMessage) => {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk)
  return Buffer.concat(chunks)
}

beforeAll(async () => {
  server = createServer(async (request, reply) => {
    const { 'content-type': type = '', 'x-device-id': device } = request.headers
    received = { type, device: String(device), body: await readBody(request) }
    if (request.url !== '/silent') reply.writeHead(500, { 'CF-Ray': '1' }).end('{"status":{"status":500}}')
  })
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
})
afterAll(() => {
  server.closeAllConnections()
  server.close()
})

test('parts travel in their order, byte by byte', async () => {
  // Longer than a slice of the decoder, and with every byte there is.
  const picture = Buffer.from(Uint8Array.from({ length: 1_500_000 }, (_, index) => index % 251))
  const reply = await sendMultipart({
    url: `${address}/upload`,
    headers: { 'Content-Type': 'multipart/form-data', 'X-DEVICE-ID': 'device-1' },
    timeoutInMs: 5000,
    parts: [
      { name: 'doc', base64: picture.toString('base64'), fileName: 'ID "1".jpg' },
      { name: 'selfie', base64: 'AAEC\n/w==', fileName: 'a.json', contentType: 'application/json' },
      { name: 'request', text: '{"name":"陳大文"}', contentType: 'application/json' },
      { name: 'language', text: '' },
    ],
  })

  const boundary = /^multipart\/form-data; boundary=(\S+)$/.exec(received.type)![1]!
  const parts = received.body.toString('latin1').split(`--${boundary}`)
  const utf8 = (text: string) => Buffer.from(text).toString('latin1')
  expect(parts).toEqual([
    '',
    '\r\nContent-Disposition: form-data; name="doc"; filename="ID %221%22.jpg"\r\n' +
      `Content-Type: application/octet-stream\r\n\r\n${picture.toString('latin1')}\r\n`,
    '\r\nContent-Disposition: form-data; name="selfie"; filename="a.json"\r\n' +
      'Content-Type: application/json\r\n\r\n\x00\x01\x02\xff\r\n',
    '\r\nContent-Disposition: form-data; name="request"\r\n' +
      `Content-Type: application/json\r\n\r\n${utf8('{"name":"陳大文"}')}\r\n`,
    '\r\nContent-Disposition: form-data; name="language"\r\n\r\n\r\n',
    '--\r\n',
  ])
  expect(received.device).toBe('device-1')
  expect(reply).toMatchObject({ status: 500, headers: { 'cf-ray': '1' }, data: '{"status":{"status":500}}' })
})

test('no reply fails, a late one with "TIMEOUT"', async () => {
  const upload = { headers: {}, parts: [{ name: 'a', text: 'b' }], timeoutInMs: 100 }
  await expect(sendMultipart({ ...upload, url: `${address}/silent` })).rejects.toThrow('TIMEOUT')
  await expect(sendMultipart({ ...upload, url: 'http://127.0.0.1:1/' })).rejects.toThrow()
})
