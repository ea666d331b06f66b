import sharp from 'sharp'
import { DOCUMENTS } from './content/documents'
import { startTestGateway } from './testGateway'

type Opened = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Opened
beforeAll(async () => {
  gateway = await startTestGateway()
})
afterAll(() => gateway.close())

const paths = Object.keys(DOCUMENTS).flatMap(key => [`en/${key}`, `zh_hk/${key}`])

test.each(paths)('%s is a PDF document', async path => {
  const reply = await fetch(`${gateway.address}/ovfmobilegateway/media/${path}`)
  expect(reply.headers.get('content-type')).toBe('application/pdf')
  expect(await reply.text()).toMatch(/^%PDF-.*%%EOF\s*$/s)
})

test('banners are PNG pictures in both languages, twice as wide as high, and link to the web site', async () => {
  const keys = ['HOME_BANNER_1@JPG', 'HOME_BANNER_2@JPG', 'HOME_BANNER_10@JPG']
  const { data } = await (await gateway.post('/ovfmobilegateway/media/getMediaJson', { photoRequest: keys })).json()
  expect(Object.keys(data.EN)).toEqual(keys.slice(0, 2))
  expect(Object.keys(data.ZH_HK)).toEqual(keys.slice(0, 2))

  const picture = await fetch(data.ZH_HK['HOME_BANNER_1@JPG'])
  // React Native's `Image` can't show SVG.
  expect(await sharp(await picture.arrayBuffer()).metadata()).toMatchObject({ format: 'png', width: 1280, height: 640 })

  const texts = await (await gateway.post('/ovfmobilegateway/media/getzh_hkJson')).json()
  expect(texts.data['HOME_BANNER_2@LINK']).toMatch(/.+(mgm)/)
  expect((await fetch(texts.data['HOME_BANNER_1@LINK'])).status).toBe(200)
})

test('a banner gets a new address when the content version changes', async () => {
  const address = async () => {
    const reply = await gateway.post('/ovfmobilegateway/media/getMediaJson', { photoRequest: ['HOME_BANNER_1@JPG'] })
    return (await reply.json()).data.EN['HOME_BANNER_1@JPG']
  }
  const before = await address()
  await gateway.send('PATCH', '/test/settings', { contentVersion: 'next' })
  expect(await address()).not.toBe(before)
})

test('the page about loans links to the application in the app', async () => {
  const page = `${gateway.address}/website/tc/loans`
  const [, link] = /class="button" href="([^"]+)"/.exec(await (await fetch(page)).text()) ?? []
  expect(gateway.address + link).toBe(`${page}/tallyra-mobileapp`)
})

describe('a recording', () => {
  const address = () => `${gateway.address}/ovfmobilegateway/api/loanOffer/confirmation-audio/zh_hk/LOAN_AGREE/REF1`

  test('is longer than the 30 seconds that borrowers have to listen', async () => {
    const file = Buffer.from(await (await fetch(address())).arrayBuffer())
    const bytesInSecond = file.readUInt32LE(28)
    expect(file.toString('latin1', 0, 4)).toBe('RIFF')
    expect(file.readUInt32LE(40) / bytesInSecond).toBeGreaterThanOrEqual(35)
  })

  test.each([
    ['bytes=0-3', 206, 'RIFF', /^bytes 0-3\/\d+$/],
    ['bytes=8-11', 206, 'WAVE', /^bytes 8-11\/\d+$/],
    ['bytes=99999999-', 416, '', /^bytes \*\/\d+$/],
  ])('answers a request for the range %s', async (range, status, text, place) => {
    const reply = await fetch(address(), { headers: { Range: range } })
    expect(reply.status).toBe(status)
    expect(reply.headers.get('content-range')).toMatch(place)
    expect(await reply.text()).toBe(text)
  })

  test('answers a request for its last 100 bytes', async () => {
    const whole = Buffer.from(await (await fetch(address())).arrayBuffer())
    const end = await fetch(address(), { headers: { Range: 'bytes=-100' } })
    expect(Buffer.from(await end.arrayBuffer()).equals(whole.subarray(-100))).toBe(true)
  })
})
