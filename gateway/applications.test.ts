/*
 * These tests run over HTTP against one gateway and move its lender's clock forward instead of
 * waiting. Both share that gateway and its clock, so each test uses a reference number of its own.
 * A PATCH restarts the time of the stage, which is why it doesn't matter how far an earlier test
 * moved the clock.
 */
import { startTestGateway } from './testGateway'

type Opened = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Opened
beforeAll(async () => {
  gateway = await startTestGateway({ log: 'silent' })
})
afterAll(() => gateway.close())

const MINUTE = 60_000

test('an application moves to its next stage after a minute, or when a test changes it', async () => {
  const stage = async () => {
    const key = { referenceNumber: 'REF1', nonce: 'nonce-REF1' }
    return (await (await gateway.post('/ovfmobilegateway/api/loanOffer/getCurrentStage', key)).json()).data.currentStage
  }
  const change = (data: object) => gateway.send('PATCH', '/test/applications/REF1', data)
  // The empty change still has an effect: it creates REF1 with the default values, or restarts its
  // minute if it exists.
  await change({})
  expect(await stage()).toBe('LOAN_PROCESSING_STAGE')
  gateway.lender.advanceClock(MINUTE)
  expect(await stage()).toBe('LOAN_OFFER_STAGE')
  // `LOAN_OFFER_STAGE` has no automatic successor, so waiting longer must change nothing.
  gateway.lender.advanceClock(10 * MINUTE)
  expect(await stage()).toBe('LOAN_OFFER_STAGE')
  await change({ stage: 'LOAN_WAIT_FOR_DB_STAGE' })
  expect(await stage()).toBe('LOAN_WAIT_FOR_DB_STAGE')
  gateway.lender.advanceClock(MINUTE)
  expect(await stage()).toBe('LOAN_COMPLETED_STAGE')
})

test('an offer is found as soon as the processing minute is over', async () => {
  const applicant = { customerId: 'A123456-3', dob: '1990-01-01', mobile: '60000001' }
  await gateway.send('PATCH', '/test/applications/REF2', { ...applicant, isOnline: true })
  const isFound = async () => {
    const reply = await gateway.post('/ovfmobilegateway/api/loanOffer/validateReferenceNo', {
      requestType: 'OTP',
      ...applicant,
      referenceNumber: 'REF2',
    })
    return (await reply.json()).data.granted
  }
  // No request for the current stage comes between these two searches, so the search itself must
  // make the move that is due.
  expect(await isFound()).toBe(false)
  gateway.lender.advanceClock(MINUTE)
  expect(await isFound()).toBe(true)
})
