import { startTestGateway } from './testGateway'

type Opened = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Opened
beforeAll(async () => {
  gateway = await startTestGateway({ log: 'silent' })
})
afterAll(() => gateway.close())

test('the target of a short link is returned only to requests with a token', async () => {
  const ask = (id: string, headers?: Record<string, string>) =>
    gateway.get(`/attribution/v1/tracking-links/${id}?idType=shortId`, headers)
  const token = { Authorization: 'Bearer app' }
  expect((await ask('offer')).status).toBe(400)
  expect((await (await ask('offer', token)).json()).data.deeplinkUrl).toContain('loans/welcome-offer')
  expect((await ask('unknown', token)).status).toBe(404)

  await gateway.send('PUT', '/test/short-links/empty', {})
  expect(await (await ask('empty', token)).json()).toEqual({ data: {} })
})

test('crash reports are logged unchanged', async () => {
  await fetch(`${gateway.address}/crash-reports`, { method: 'POST', body: '{"message":"Oops"}\n{}' })
  expect(gateway.lender.calls.at(-1)).toMatchObject({
    path: '/crash-reports',
    body: '{"message":"Oops"}\n{}',
    status: 200,
  })
})

test('links in messages are valid only for the current state of their application or documents', async () => {
  const data = async (path: string, fields: object) => {
    const { data, code } = await (await gateway.post(`/ovfmobilegateway/api/${path}`, fields)).json()
    return data?.resultStatus ?? data?.result ?? code
  }
  await gateway.send('PATCH', '/test/applications/REF1', { stage: 'RETAKE_IDV_STAGE' })
  const retake = 'application/authenticateRetakeIdvRequest'
  expect(await data(retake, { referenceNo: 'REF1', token: 'retake-REF1' })).toBe('0')
  expect(await data(retake, { referenceNo: 'REF1', token: 'old' })).toBe('2')
  expect(await data(retake, { referenceNo: 'REF0', token: 'old' })).toBe('1')

  const nonce = 'loanOffer/checkLoanOfferSMSNonce'
  expect(await data(nonce, { referenceNo: 'REF1', nonce: 'nonce-REF1' })).toBe(false)
  await gateway.send('PATCH', '/test/applications/REF1', { stage: 'LOAN_OFFER_STAGE' })
  expect(await data(nonce, { referenceNo: 'REF1', nonce: 'nonce-REF1' })).toBe(true)

  await gateway.send('PATCH', '/test/submissions/DOC-1', {})
  await gateway.send('PATCH', '/test/submissions/DOC-2', { isExpired: true })
  const verify = (submissionNo: string) => data('document/verifyLink', { submissionNo })
  expect([await verify('DOC-1'), await verify('DOC-2'), await verify('DOC-3')]).toEqual([0, 1005, 1003])
})
