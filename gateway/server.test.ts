/*
 * Tests the gateway over HTTP for the behaviour that its routes share: refusals, answers at the
 * app's start, origins and the choice of a port. One gateway is started before all tests and
 * closed after them, so they share its state. The last test builds a second gateway to compete for
 * the same port.
 */
import { buildGateway } from './server'
import { TEST_DEVICE, startTestGateway } from './testGateway'
import { listenOnFreePort } from './web'

type Opened = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Opened
beforeAll(async () => {
  gateway = await startTestGateway({ log: 'silent' })
})
afterAll(() => gateway.close())

const NATIONALITIES = '/ovfmobilegateway/api/common/nationalities'
const OPTIONS = '/ovfmobilegateway/api/common/getOption'
const now = new Date().toISOString()
/**
 * All device fields except the id, so that the missing `uuid` is the only fault in the request.
 */
const { uuid: _uuid, ...withoutId } = TEST_DEVICE

// Each row holds a name, a function that sends the request, the expected status and a part of the
// expected error. The requests are functions because Jest reads the table before `beforeAll` has
// set `gateway`. Rows use `send` where a field must be missing, because `post` fills in the device
// fields and the time.
test.each<[string, () => Promise<Response>, number, string]>([
  ['an unknown path', () => gateway.get('/ovfmobilegateway/nothing'), 404, 'UNKNOWN_PATH'],
  [
    'a path with another capitalisation',
    () => gateway.post('/ovfmobilegateway/api/common/getoption'),
    404,
    'UNKNOWN_PATH',
  ],
  ['another method', () => gateway.get(OPTIONS), 404, 'UNKNOWN_PATH'],
  [
    'an unknown type of configuration',
    () => gateway.post('/ovfmobilegateway/api/common/sysconfig/NONE'),
    404,
    'UNKNOWN_PATH',
  ],
  [
    'a missing device id',
    () => gateway.send('POST', OPTIONS, { ...withoutId, submitTime: now }),
    400,
    'body/uuid: Expected required property',
  ],
  [
    'a missing time',
    () => gateway.send('POST', OPTIONS, TEST_DEVICE),
    400,
    'body/submitTime: Expected required property',
  ],
  ['a time in another format', () => gateway.post(OPTIONS, { submitTime: '2024-12-22' }), 400, 'body/submitTime'],
  [
    'a wrong type',
    () => gateway.post('/ovfmobilegateway/media/getMediaJson', { photoRequest: 'HOME_BANNER_1@JPG' }),
    400,
    'body/photoRequest: Expected array',
  ],
  [
    'a number in place of text',
    () => gateway.post(OPTIONS, { deviceOsVersion: 18 }),
    400,
    'body/deviceOsVersion: Expected string',
  ],
  ['an unknown field', () => gateway.post(OPTIONS, { languge: 'en' }), 400, 'body/languge: Unexpected property'],
  ['another language', () => gateway.get(NATIONALITIES, { 'Accept-Language': 'fr' }), 400, 'headers/accept-language'],
  ['an empty device id', () => gateway.get(NATIONALITIES, { 'X-DEVICE-ID': '' }), 400, 'headers/x-device-id'],
  [
    'a body that is not JSON',
    () =>
      fetch(gateway.address + OPTIONS, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: '{' }),
    400,
    'not valid JSON',
  ],
])('a request with %s is refused', async (_name, send, status, error) => {
  const reply = await send()
  expect(reply.status).toBe(status)
  // `toEqual` allows no other fields in the reply, while the error text need only contain the
  // given part.
  expect(await reply.json()).toEqual({ status: { status, error: expect.stringContaining(error) } })
})

// Error messages go both to the caller and into the log, so an identity card number must not
// appear in them.
test('an error names the invalid field but not its value', async () => {
  const reply = await gateway.post('/ovfmobilegateway/api/v2/common/getExistingCustomerInfo', {
    customerId: 'A1234563',
    mobileNo: '6',
  })
  const text = await reply.text()
  expect(text).toContain('body/customerId')
  expect(text).not.toContain('A1234563')
})

test('the requests that the app sends at its start are answered', async () => {
  // Unwraps the `data` field in which successful replies carry their content.
  const data = async (reply: Promise<Response>) => (await (await reply).json()).data
  expect(await data(gateway.get('/ovfmobilegateway/healthCheck'))).toBe('ok')
  expect(await data(gateway.post('/ovfmobilegateway/api/common/sysconfig/PASS_KEY'))).toEqual([
    { key: 'ENABLE_PASSKEY', enabled: true },
  ])
  expect(await data(gateway.post('/ovfmobilegateway/api/idv/getIamSmartDisabledStatus'))).toBe(false)
  // Only this entry is checked, and the list may hold others. `val2` may be any text that isn't
  // empty.
  expect(await data(gateway.post('/ovfmobilegateway/api/common/getLatestAppVersion'))).toContainEqual({
    key: 'MIN_MOBILEAPP_VERSION_OTHERS',
    val1: '1.0.0',
    val2: expect.stringMatching(/./),
  })
})

test('only pages on this machine may call the gateway from another origin', async () => {
  // Sends the kind of request with which a browser asks for permission before a call from another
  // origin.
  const ask = (origin: string) => fetch(gateway.address + OPTIONS, { method: 'OPTIONS', headers: { Origin: origin } })
  expect((await ask('http://localhost:8081')).headers.get('access-control-allow-origin')).toBe('http://localhost:8081')
  // Without this header a browser keeps the reply from the page.
  expect((await ask('https://elsewhere.example')).headers.get('access-control-allow-origin')).toBeNull()
})

test('the gateway takes the next port if one is in use', async () => {
  // Keeps the message out of the test output and records it for the check below.
  const log = jest.spyOn(console, 'log').mockImplementation()
  const { port } = new URL(gateway.address)
  const second = buildGateway()
  // The first gateway still holds this port, so the second has to move on to a higher one.
  const address = await listenOnFreePort(second, Number(port))
  // Closed before the expectations, so that a failing one doesn't leave the server open.
  await second.close()
  expect(Number(new URL(address).port)).toBeGreaterThan(Number(port))
  expect(log).toHaveBeenCalledWith(`Port ${port} is taken by another program.`)
})
