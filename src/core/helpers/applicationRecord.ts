import { STL_STATUS_PROGRESS, type StlStage } from '@/core/tables/stages'
import { STORAGES } from '@/core/tables/storageKeys'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { secureStore } from '@/platform/secureStore'
import { storage } from '@/platform/storage'

/** The application that was submitted from this device. */
export type ApplicationRecord = {
  /** The identity card, with a hyphen before its check character. */
  customerId?: string
  /** YYYY-MM-DD. An account holder's application has none. */
  dob?: string
  mobile?: string
  /** With the reference number it opens the loan offer, in place of a login. */
  nonce?: string
  nonceCreateDate?: string
  referenceNumber?: string
  /** In percent. It never goes down. */
  progress?: number
  stage?: StlStage
  /** The stage that the customer was last told of. */
  previousStage?: StlStage
  loanAccountNo?: string
}

const KEY = STORAGES.LOAN_APPLICATION_DATA

/** Earlier versions kept the record in plain storage. */
async function moveToSecureStore() {
  const plain = await storage.get(KEY)
  if (plain === null) return
  if (!(await secureStore.get(KEY))) await secureStore.set(KEY, plain)
  await storage.remove(KEY)
}

let moved: Promise<void> | undefined

async function openStore() {
  // Once, and before anything else: a late move would undo what was merged meanwhile.
  moved ??= moveToSecureStore().catch(error => {
    moved = undefined
    throw error
  })
  await moved
  return secureStore
}

/** The only way to the record, which opens an offer and therefore never lies in plain storage. */
export const applicationRecord = {
  async read(): Promise<ApplicationRecord | null> {
    const text = await (await openStore()).get(KEY)
    try {
      const record = text ? (JSON.parse(text) as ApplicationRecord | null) : null
      // What was merged after the application had come to its end is about none.
      return record?.referenceNumber ? record : null
    } catch {
      // The parser's own message quotes the record.
      captureExceptionToSentry(new Error('The record of the submitted application cannot be read'))
      return null
    }
  },
  /** The same, if it is about this application. The phone also shows the loans of others. */
  async of(referenceNumber: string | undefined) {
    const record = await applicationRecord.read()
    return record?.referenceNumber === referenceNumber ? record : null
  },
  write: async (record: ApplicationRecord) => (await openStore()).set(KEY, JSON.stringify(record)),
  /** Lays the fields over the record; without one they become it. */
  merge: async (fields: Partial<ApplicationRecord>) => (await openStore()).merge(KEY, fields),
  remove: async () => (await openStore()).remove(KEY),
}

/** How far the application has come, in percent. A stage that says nothing of it leaves it where it was. */
export async function calculateProgress(stage: StlStage) {
  const { progress } = (await applicationRecord.read()) ?? {}
  return progress ? Math.max(progress, STL_STATUS_PROGRESS[stage] ?? 0) : 0
}
