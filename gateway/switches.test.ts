import { BODIES } from './switches'
import { openGateway } from './testing'

type Opened = Awaited<ReturnType<typeof openGateway>>
let gateway: Opened
beforeAll(async () => {
  gateway = await openGateway({ log: 'silent' })
})
beforeEach(() => gateway.send('DELETE', '/test/switches'))
afterAll(() => gateway.close())

const HEALTH = '/ovfmobilegateway/healthCheck'
const turn = (one: object) => gateway.send('POST', '/test/switches', one)

test('a switch changes the status, the headers or the body of an answer', async () => {
  await turn({ path: HEALTH, status: 503, headers: { 'cf-ray': '1' } })
  const blocked = await gateway.get(HEALTH)
  expect([blocked.status, blocked.headers.get('cf-ray')]).toEqual([503, '1'])

  await turn({ path: HEALTH, headers: { 'akamai-grn': '2' } })
  const marked = await gateway.get(HEALTH)
  expect([marked.headers.get('akamai-grn'), (await marked.json()).data]).toEqual(['2', 'ok'])

  await turn({ path: HEALTH, body: BODIES.notJson })
  expect(await (await gateway.get(HEALTH)).text()).toBe(BODIES.notJson)

  await turn({ path: HEALTH, body: '' })
  expect(await (await gateway.get(HEALTH)).text()).toBe('')

  await turn({ path: HEALTH, body: BODIES.protectedFile })
  expect((await (await gateway.get(HEALTH)).json()).status.error).toBe('File is password protected.')
})

test('a switch can count, and choose a method and the beginning of a path', async () => {
  const status = async () => (await gateway.get(HEALTH)).status
  await turn({ path: HEALTH, status: 500, times: 2 })
  expect([await status(), await status(), await status()]).toEqual([500, 500, 200])

  await turn({ path: HEALTH, method: 'POST', status: 500 })
  expect(await status()).toBe(200)

  await turn({ path: '/ovfmobilegateway/*', status: 500 })
  expect(await status()).toBe(500)
})

test('a call can wait, stay without an answer or be cut off', async () => {
  await turn({ path: HEALTH, delay: 150 })
  const start = Date.now()
  expect((await gateway.get(HEALTH)).status).toBe(200)
  expect(Date.now() - start).toBeGreaterThanOrEqual(140)

  await turn({ path: HEALTH, answer: 'silence' })
  const impatient = fetch(gateway.address + HEALTH, {
    headers: { 'Accept-Language': 'en-US', 'X-DEVICE-ID': '1' },
    signal: AbortSignal.timeout(200),
  })
  await expect(impatient).rejects.toThrow(/abort|timeout/i)

  await turn({ path: HEALTH, answer: 'hangUp' })
  await expect(gateway.get(HEALTH)).rejects.toThrow()
})

test('the log of calls tells what arrived, refused calls too', async () => {
  await gateway.post('/ovfmobilegateway/api/common/getOption', { extra: 1 })
  const calls = await (await gateway.get('/test/calls?path=/ovfmobilegateway/api/common/getOption')).json()
  expect(calls).toEqual([
    expect.objectContaining({
      method: 'POST',
      path: '/ovfmobilegateway/api/common/getOption',
      status: 400,
      body: expect.objectContaining({ extra: 1 }),
    }),
  ])
})
