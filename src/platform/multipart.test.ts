import { createServer, type IncomingMessage, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { sendMultipart } from './multipart'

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

/** Returns the disposition, the content type and the content of each part, with one character for each byte. */
function readParts() {
  const boundary = /^multipart\/form-data; boundary=(\S+)$/.exec(received.type)![1]!
  const [start, ...parts] = received.body.toString('latin1').split(`--${boundary}`)
  expect([start, parts.pop()]).toEqual(['', '--\r\n'])
  return parts.map(part => {
    const [, head = '', body = ''] = /^\r\n(.*?)\r\n\r\n(.*)\r\n$/s.exec(part) ?? []
    const lines = Buffer.from(head, 'latin1').toString().split('\r\n')
    const headers = new Map(lines.map(line => [line.split(': ')[0]!.toLowerCase(), line.split(': ')[1]]))
    const type = headers.get('content-type')?.replace('; charset=utf-8', '')
    return [headers.get('content-disposition'), type, body]
  })
}

test('sends all parts unchanged and in their order', async () => {
  // Longer than one slice of the decoder, and with many different bytes.
  const picture = Buffer.from(Uint8Array.from({ length: 1_500_000 }, (_, index) => index % 251))
  const reply = await sendMultipart({
    url: `${address}/upload`,
    headers: { 'Content-Type': 'multipart/form-data', 'X-DEVICE-ID': 'device-1' },
    timeoutInMs: 5000,
    parts: [
      { name: 'doc', base64: picture.toString('base64'), fileName: '身份證 "1".jpg' },
      { name: 'selfie', base64: 'AAEC\r\n/w==\n', fileName: 'a.json', contentType: 'application/json' },
      { name: 'request', text: '{"name":"陳大文"}', contentType: 'application/json' },
      { name: 'language', text: '' },
    ],
  })

  expect(readParts()).toEqual([
    ['form-data; name="doc"; filename="身份證 %221%22.jpg"', 'application/octet-stream', picture.toString('latin1')],
    ['form-data; name="selfie"; filename="a.json"', 'application/json', '\x00\x01\x02\xff'],
    ['form-data; name="request"', 'application/json', Buffer.from('{"name":"陳大文"}').toString('latin1')],
    ['form-data; name="language"', undefined, ''],
  ])
  expect(received.device).toBe('device-1')
  expect(reply).toMatchObject({ status: 500, headers: { 'cf-ray': '1' }, data: '{"status":{"status":500}}' })
})

test('rejects if there is no response, and with "TIMEOUT" if it is late', async () => {
  const upload = { headers: {}, parts: [{ name: 'a', text: 'b' }], timeoutInMs: 100 }
  await expect(sendMultipart({ ...upload, url: `${address}/silent` })).rejects.toThrow('TIMEOUT')
  await expect(sendMultipart({ ...upload, url: 'http://127.0.0.1:1/' })).rejects.toThrow()
})
