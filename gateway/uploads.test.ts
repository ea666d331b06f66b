import { createHash } from 'node:crypto'
import { buffer } from 'node:stream/consumers'
import { newPdf } from './drawing/pdf'
import { TEST_DEVICE, startTestGateway } from './testGateway'

type Opened = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Opened
beforeAll(async () => {
  gateway = await startTestGateway({ log: 'silent' })
})
afterAll(() => gateway.close())

const SUBMIT = '/ovfmobilegateway/api/common/submitDocument'
const upload = (path: string, parts: [name: string, value: string | Blob, fileName?: string][]) => {
  const body = new FormData()
  for (const [name, value, fileName] of parts) {
    if (typeof value === 'string') body.append(name, value)
    else body.append(name, value, fileName)
  }
  return fetch(gateway.address + path, { method: 'POST', headers: { 'X-DEVICE-ID': TEST_DEVICE.uuid }, body })
}
const device = Object.entries(TEST_DEVICE)

test('a file of 5 MB arrives complete, and the log has the order, names and types of all parts', async () => {
  const bytes = Buffer.alloc(5 * 1024 * 1024, 'tallyra')
  const reply = await upload(SUBMIT, [
    ...device,
    ['referenceNumber', 'REF1'],
    ['doc', new Blob([bytes], { type: 'image/jpeg' }), 'IncomeProof_1.jpg'],
    ['doc', new Blob(['2'], { type: 'application/pdf' }), 'IncomeProof_2.pdf'],
  ])
  expect((await reply.json()).data).toEqual({ resultStatus: '0' })
  expect(gateway.lender.calls.at(-1)?.parts).toEqual([
    ...device.map(([name, value]) => ({ name, contentType: 'text/plain', value })),
    { name: 'referenceNumber', contentType: 'text/plain', value: 'REF1' },
    {
      name: 'doc',
      contentType: 'image/jpeg',
      fileName: 'IncomeProof_1.jpg',
      size: bytes.length,
      sha256: createHash('sha256').update(bytes).digest('hex'),
    },
    expect.objectContaining({ name: 'doc', contentType: 'application/pdf', fileName: 'IncomeProof_2.pdf', size: 1 }),
  ])
})

test('multipart fields are checked against the schema', async () => {
  const refusal = async (parts: Parameters<typeof upload>[1]) =>
    (await (await upload(SUBMIT, parts)).json()).status.error
  expect(await refusal(device.slice(1))).toContain('body/deviceOs: Expected required property')
  expect(await refusal([...device, ['doc', 'text']])).toContain('body/doc')
  expect(await refusal([...device, ['branch', '101']])).toContain('body/branch: Unexpected property')
  expect(await refusal([...device, ['doc', '']])).toBe('NO_DOCUMENT')
})

test('JSON parts are parsed and checked', async () => {
  gateway.lender.applications.clear()
  await gateway.send('PATCH', '/test/applications/REF2', { stage: 'LOAN_OFFER_STAGE' })
  const request = {
    requestType: 'NONCE',
    referenceNumber: 'REF2',
    nonce: 'nonce-REF2',
    ...TEST_DEVICE,
    submitTime: new Date().toISOString(),
  }
  const send = (record: object) => {
    const boundary = 'parts'
    const lines = [
      'Content-Disposition: form-data; name="request"',
      'Content-Type: application/json',
      '',
      JSON.stringify(record),
    ]
    const part = [`--${boundary}`, ...lines, `--${boundary}--`, ''].join('\r\n')
    const headers = { 'X-DEVICE-ID': TEST_DEVICE.uuid, 'Content-Type': `multipart/form-data; boundary=${boundary}` }
    return fetch(`${gateway.address}/ovfmobilegateway/api/v2/loanOffer/loanApprovalResult`, {
      method: 'POST',
      headers,
      body: part,
    })
  }
  expect((await (await send(request)).json()).data).toMatchObject({
    resultStatus: '0',
    loanAmount: 50000,
    customerId: 'A123456(3)',
  })
  expect((await send({ ...request, requestType: 1 })).status).toBe(400)
})

test('a PDF that needs a password is refused', async () => {
  const write = (userPassword?: string) => {
    const pdf = newPdf({ userPassword })
    const bytes = buffer(pdf)
    pdf.text('Income').end()
    return bytes
  }
  const errorOf = async (bytes: Buffer) =>
    (await (await upload(SUBMIT, [...device, ['doc', new Blob([new Uint8Array(bytes)]), 'Proof_1.pdf']])).json()).status
      .error
  expect(await errorOf(await write())).toBeUndefined()
  expect(await errorOf(await write('secret'))).toBe('File is password protected.')
})
