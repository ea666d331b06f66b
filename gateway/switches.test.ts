/*
 * Checks the switches and the request log through real requests to one gateway that all tests
 * share. Most tests add a switch and then call the health check, whose normal reply shows whether
 * the switch applied. Within a test the switches pile up, and the latest match wins.
 */
import { ERROR_BODIES } from './switches'
import { startTestGateway } from './testGateway'

type Opened = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Opened
beforeAll(async () => {
  gateway = await startTestGateway({ log: 'silent' })
})
// A switch without `times` stays until it is removed, so it would also match requests of the next
// test.
beforeEach(() => gateway.send('DELETE', '/test/switches'))
afterAll(() => gateway.close())

const HEALTH = '/ovfmobilegateway/healthCheck'
const addSwitch = (one: object) => gateway.send('POST', '/test/switches', one)

test('a switch changes the status, the headers or the body of a reply', async () => {
  await addSwitch({ path: HEALTH, status: 503, headers: { 'cf-ray': '1' } })
  const blocked = await gateway.get(HEALTH)
  expect([blocked.status, blocked.headers.get('cf-ray')]).toEqual([503, '1'])

  // With headers only, the request is still processed, so the usual body arrives.
  await addSwitch({ path: HEALTH, headers: { 'akamai-grn': '2' } })
  const marked = await gateway.get(HEALTH)
  expect([marked.headers.get('akamai-grn'), (await marked.json()).data]).toEqual(['2', 'ok'])

  await addSwitch({ path: HEALTH, body: ERROR_BODIES.notJson })
  expect(await (await gateway.get(HEALTH)).text()).toBe(ERROR_BODIES.notJson)

  await addSwitch({ path: HEALTH, body: '' })
  expect(await (await gateway.get(HEALTH)).text()).toBe('')

  // An object is sent as JSON.
  await addSwitch({ path: HEALTH, body: ERROR_BODIES.protectedFile })
  expect((await (await gateway.get(HEALTH)).json()).status.error).toBe('File is password protected.')
})

test('a switch can be limited to a number of requests, a method or the beginning of a path', async () => {
  const status = async () => (await gateway.get(HEALTH)).status
  await addSwitch({ path: HEALTH, status: 500, times: 2 })
  // The second request brings the count to 0 and removes the switch, so the third is processed
  // normally.
  expect([await status(), await status(), await status()]).toEqual([500, 500, 200])

  await addSwitch({ path: HEALTH, method: 'POST', status: 500 })
  expect(await status()).toBe(200)

  await addSwitch({ path: '/ovfmobilegateway/*', status: 500 })
  expect(await status()).toBe(500)
})

test('a switch can delay a reply, suppress it or close the connection', async () => {
  await addSwitch({ path: HEALTH, delay: 150 })
  const start = Date.now()
  expect((await gateway.get(HEALTH)).status).toBe(200)
  // Leaves 10 ms of tolerance for timers.
  expect(Date.now() - start).toBeGreaterThanOrEqual(140)

  await addSwitch({ path: HEALTH, answer: 'silence' })
  // Calls `fetch` directly to set a time limit, as no reply will come.
  const impatient = fetch(gateway.address + HEALTH, {
    headers: { 'Accept-Language': 'en-US', 'X-DEVICE-ID': '1' },
    signal: AbortSignal.timeout(200),
  })
  await expect(impatient).rejects.toThrow(/abort|timeout/i)

  await addSwitch({ path: HEALTH, answer: 'hangUp' })
  await expect(gateway.get(HEALTH)).rejects.toThrow()
})

test('the log also contains refused requests', async () => {
  // The unexpected field fails validation, but the call is logged before that.
  await gateway.post('/ovfmobilegateway/api/common/getOption', { extra: 1 })
  const calls = await (await gateway.get('/test/calls?path=/ovfmobilegateway/api/common/getOption')).json()
  // Expects a single entry. Removing switches doesn't clear the log, so other tests here must not
  // call this path.
  expect(calls).toEqual([
    expect.objectContaining({
      method: 'POST',
      path: '/ovfmobilegateway/api/common/getOption',
      status: 400,
      body: expect.objectContaining({ extra: 1 }),
    }),
  ])
})
