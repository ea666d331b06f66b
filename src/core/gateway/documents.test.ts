import { API_PATHS, fillPath } from '@/core/tables/paths'
import { toDocumentAnswer } from './answers'
import { HttpService } from './httpService'
import { lender } from './testing/localGateway'

const path = fillPath(API_PATHS.mobile.getMedia, { lang: 'en', key: 'PRIVACY_POLICY@PDF' })
const load = () => toDocumentAnswer(HttpService().getFile({ url: path, isGetMethod: true, options: { silent: true } }))

test('returns a PDF as base64 text', async () => {
  expect(await load()).toEqual({ outcome: 'good', data: expect.stringMatching(/^JVBER/) })
})

test.each([
  ['an empty file', { body: '' }, { outcome: 'refused', isShown: false }],
  ['a web page', { body: '<html></html>' }, { outcome: 'refused', isShown: false }],
  ['a server error', { status: 500 }, { outcome: 'lost', isShown: true }],
])('returns a failure for %s', async (_name, change, expected) => {
  lender.switches.push({ path, ...change })
  expect(await load()).toMatchObject(expected)
})
