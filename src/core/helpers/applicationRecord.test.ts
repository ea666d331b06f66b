import { STORAGES } from '@/core/tables/storageKeys'
import { phone } from '@/platform/simulatedPhone'
import { secureStore } from '@/platform/secureStore'
import { storage } from '@/platform/storage'
import { applicationRecord, calculateProgress, type ApplicationRecord } from './applicationRecord'

const KEY = STORAGES.LOAN_APPLICATION_DATA
const plain = () => storage.get(KEY)

test('moves the record of an earlier version out of plain storage before the first change', async () => {
  await storage.set(KEY, '{"referenceNumber":"SW1","nonce":"n","progress":60}')
  await Promise.all([applicationRecord.merge({ stage: 'LOAN_OFFER_STAGE' }), applicationRecord.merge({ progress: 80 })])
  expect(await applicationRecord.read()).toEqual({
    referenceNumber: 'SW1',
    nonce: 'n',
    progress: 80,
    stage: 'LOAN_OFFER_STAGE',
  })
  expect(await plain()).toBeNull()
})

test('writes, merges and removes the record, and never uses plain storage', async () => {
  await applicationRecord.write({ referenceNumber: 'SW2' })
  await applicationRecord.merge({ loanAccountNo: '10980000001' })
  expect(await applicationRecord.read()).toEqual({ referenceNumber: 'SW2', loanAccountNo: '10980000001' })
  expect(await plain()).toBeNull()
  await applicationRecord.remove()
  expect(await applicationRecord.read()).toBeNull()
})

test('returns an application without a reference number for a week, once the lender has received it', async () => {
  const sentDaysAgo = async (days: number) => {
    await applicationRecord.write({ formId: 'F1', sentAt: new Date(Date.now() - days * 86_400_000).toISOString() })
    expect(await applicationRecord.read()).toBeNull()
    expect([await applicationRecord.confirmReceipt('F2'), await applicationRecord.confirmReceipt('F1')]).toEqual([
      false,
      true,
    ])
    return !!(await applicationRecord.read())
  }
  // A date far in the future means that the phone's clock was wrong.
  expect([await sentDaysAgo(6), await sentDaysAgo(8), await sentDaysAgo(-30)]).toEqual([true, false, false])
  expect(await applicationRecord.readFor(undefined)).toBeNull()
})

test('adds a missing reference number for the same customer, once the lender has received the application', async () => {
  const sent = { formId: 'F1', sentAt: new Date().toISOString(), customerId: 'A123456-3' }
  const key = { referenceNumber: 'SW3', nonce: 'n', nonceCreateDate: sent.sentAt.slice(0, 10) }
  const arrived = { ...sent, hasArrived: true }
  const afterLearning = async (record: ApplicationRecord, customerId = sent.customerId, learnt = key) => {
    await applicationRecord.write(record)
    await applicationRecord.addReference(customerId, learnt)
    return applicationRecord.read()
  }
  expect(await afterLearning(arrived)).toMatchObject(key)
  expect(await afterLearning(arrived, 'V778899-1')).toEqual(arrived)
  const older = { ...key, nonceCreateDate: new Date(Date.now() - 2 * 86_400_000).toISOString() }
  expect(await afterLearning(arrived, sent.customerId, older)).toEqual(arrived)
  expect(await afterLearning({ ...sent, referenceNumber: 'SW2' })).toEqual({ ...sent, referenceNumber: 'SW2' })
  // Until the lender confirms the receipt, the number may belong to another application of this customer.
  expect(await afterLearning(sent)).toBeNull()
  await applicationRecord.confirmReceipt('F1')
  expect(await applicationRecord.read()).toMatchObject(key)
  await applicationRecord.remove()
  await applicationRecord.addReference(sent.customerId, key)
  expect(await applicationRecord.read()).toBeNull()
})

test('ignores a damaged record, and reports it without its content', async () => {
  phone.crashReports.length = 0
  await secureStore.set(KEY, 'A123456-3')
  expect(await applicationRecord.read()).toBeNull()
  expect(phone.crashReports).toHaveLength(1)
  expect(JSON.stringify(phone.crashReports)).not.toContain('A123')
})

test('never decreases the progress', async () => {
  expect(await calculateProgress('LOAN_OFFER_STAGE')).toBe(0)
  await applicationRecord.write({ referenceNumber: 'SW1', progress: 60 })
  expect(await calculateProgress('LOAN_PROCESSING_STAGE')).toBe(60)
  expect(await calculateProgress('LOAN_OFFER_STAGE')).toBe(80)
  await applicationRecord.write({ referenceNumber: 'SW1', progress: 90 })
  expect(await calculateProgress('LOAN_OFFER_STAGE')).toBe(90)
  expect(await calculateProgress('RETAKE_IDV_STAGE')).toBe(90)
  expect(await calculateProgress('LOAN_REJECTED_STAGE')).toBe(90)
})
