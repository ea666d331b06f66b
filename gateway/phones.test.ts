/*
 * Checks how phones are matched to simulated lenders: by header, body or token, by joining, and by
 * deletion when there are too many. One gateway serves all tests and its lenders live on between
 * them, so each test uses phone names of its own. `isShared` must be false, or every phone would
 * get the same lender.
 */
import { startTestGateway } from './testGateway'

type Opened = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Opened
beforeAll(async () => {
  gateway = await startTestGateway({ log: 'silent', isShared: false })
})
afterAll(() => gateway.close())

const as = (phone: string) => ({ 'X-DEVICE-ID': phone })
/**
 * `phone` is the caller and gives up its own lender for that of `other`, which keeps it.
 */
const join = (phone: string, other: string) => gateway.send('POST', '/test/join', { phone: other }, as(phone))

test('each phone has its own lender, unless it joins that of another phone', async () => {
  await gateway.send('PATCH', '/test/settings', { contentVersion: 'new' }, as('anna'))
  await gateway.send('POST', '/test/switches', { path: '/remote-config', status: 500 }, as('anna'))
  const ask = async (phone: string) => {
    const version = await gateway.post('/ovfmobilegateway/media/getCmsDataVersion', {}, as(phone))
    return [(await version.json()).data, (await gateway.get('/remote-config', as(phone))).status]
  }
  expect(await ask('anna')).toEqual(['new', 500])
  expect(await ask('ben')).toEqual([expect.not.stringMatching('new'), 200])
  await join('ben', 'anna')
  expect(await ask('ben')).toEqual(['new', 500])

  // Calls are listed per lender. Ben's first call went to the lender he had before joining, so
  // only his second one stands here after Anna's.
  const calls = await (await gateway.get('/test/calls?path=/remote-config', as('anna'))).json()
  expect(calls.map(({ phone }: { phone: string }) => phone)).toEqual(['anna', 'ben'])
})

test('a request without the device header belongs to the phone in its body or token, and pictures need neither', async () => {
  // Only the middle part of the token, the base64 payload, is filled, as that is where the phone
  // is read from. Direct `fetch` calls leave out the device header.
  const token = `.${btoa(JSON.stringify({ phone: 'fay' }))}.`
  await fetch(`${gateway.address}/download`, { headers: { Authorization: `Bearer ${token}` } })
  const body = JSON.stringify({ uuid: 'fay' })
  await fetch(`${gateway.address}/download`, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body })
  expect(await (await gateway.get('/test/calls', as('fay'))).json()).toHaveLength(2)
  expect((await fetch(`${gateway.address}/banners/1/en/HOME_BANNER_1.png`)).status).toBe(200)
})

test('a phone gets the push messages of its own lender only', async () => {
  const listen = async (phone: string) => {
    const { body } = await gateway.get(`/push-messages`, as(phone))
    const reader = body?.pipeThrough(new TextDecoderStream()).getReader()
    // Takes the opening chunk, so that the stream is surely open and the next `read` gives the
    // first pushed message.
    await reader?.read()
    return reader
  }
  const send = async (phone: string, body: string) =>
    (await (await gateway.send('POST', '/test/push-messages', { notification: { body } }, as(phone))).json()).receivers
  await join('dora', 'carl')
  const [carl, dora] = [await listen('carl'), await listen('dora')]
  // Emil's lender has no listeners. The reads below also show that `first` didn't reach the
  // others, since their next chunk is `second`.
  expect(await send('emil', 'first')).toBe(0)
  expect(await send('carl', 'second')).toBe(2)
  expect([(await carl?.read())?.value, (await dora?.read())?.value]).toEqual(
    Array(2).fill(expect.stringContaining('second')),
  )
})

test('the lender of the phone that was silent longest is deleted when there are more than 100', async () => {
  // An empty change leaves the settings as they are and returns them.
  const settings = async (phone: string) =>
    (await (await gateway.send('PATCH', '/test/settings', {}, as(phone))).json()).contentVersion
  await gateway.send('PATCH', '/test/settings', { contentVersion: 'old' }, as('first'))
  await gateway.send('PATCH', '/test/settings', { contentVersion: 'old' }, as('busy'))
  // The 99 new phones and `busy` make 100 that were all heard later than `first`, so `phone-98`
  // pushes it out. Phones of earlier tests are older still and go before it.
  for (let i = 0; i < 99; i++) {
    await gateway.get('/remote-config', as(`phone-${i}`))
    await gateway.get('/remote-config', as('busy'))
  }
  // Asking for `first` again creates a new lender, which has the default version and no longer
  // `old`.
  expect([await settings('busy'), await settings('first')]).toEqual(['old', expect.not.stringMatching('old')])
})
