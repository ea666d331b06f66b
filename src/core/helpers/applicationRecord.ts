import { STL_STATUS_PROGRESS, type StlStage } from '@/core/tables/stages'
import { STORAGES } from '@/core/tables/storageKeys'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { secureStore } from '@/platform/secureStore'
import { storage } from '@/platform/storage'
import { inOrder } from '@/platform/store'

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
  /** The form that it was sent as, and when. All there is of one whose answer got lost, and its number with it. */
  formId?: string
  sentAt?: string
  /** The lender has said since that it has the form. */
  hasArrived?: boolean
  /** What opens an application of the same customer. It is this one if the lender has the form. */
  learnt?: Key
}

type Key = Pick<ApplicationRecord, 'referenceNumber' | 'nonce' | 'nonceCreateDate'>

const DAY_IN_MS = 86_400_000

/** By then its applicant has heard from the lender. The phone, which can't ask without a number, never will. */
const WITHOUT_NUMBER_IN_MS = 7 * DAY_IN_MS

/** Also if the phone's clock was put back since. */
const isRecent = ({ sentAt = '' }: ApplicationRecord) =>
  Math.abs(Date.now() - Date.parse(sentAt)) < WITHOUT_NUMBER_IN_MS

/**
 * The same customer may have sent an application before, from elsewhere, whose offer is still open. A day less may come from
 * the phone's clock, or from a date without a time.
 */
const isOlder = ({ nonceCreateDate = '' }: Key, { sentAt = '' }: ApplicationRecord) =>
  Date.parse(nonceCreateDate) < Date.parse(sentAt) - DAY_IN_MS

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

/** The record as it was read or left last; undefined before that. */
let known: string | null | undefined
/** The phone has taken what is known. */
let isKept = true

async function keep(text: string | null) {
  known = text
  isKept = false
  try {
    const store = await openStore()
    await (text === null ? store.remove(KEY) : store.set(KEY, text))
    isKept = true
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

async function find() {
  try {
    return await (await openStore()).get(KEY)
  } catch (error) {
    captureExceptionToSentry(error)
    // An earlier version's may not have got away from there.
    return known === undefined ? storage.get(KEY).catch(() => null) : known
  }
}

/**
 * A phone that can't read or write its secrets keeps nobody from an offer or from applying. But nobody is to send the same
 * application twice for it: what was known holds until the app ends. Where nothing was, it is as on a new phone.
 */
const recordStore = inOrder({
  async get() {
    if (isKept) known = await find()
    // There may be room again.
    else await keep(known ?? null)
    return known ?? null
  },
  set: (_key, text) => keep(text),
  remove: () => keep(null),
})

async function readStored() {
  const text = await recordStore.get(KEY)
  try {
    return text ? (JSON.parse(text) as ApplicationRecord | null) : null
  } catch {
    // The parser's own message quotes the record.
    captureExceptionToSentry(new Error('The record of the submitted application cannot be read'))
    return null
  }
}

/** The only way to the record, which opens an offer and therefore never lies in plain storage. */
export const applicationRecord = {
  async read(): Promise<ApplicationRecord | null> {
    const record = await readStored()
    // What was merged after the application had come to its end is about none.
    return record && (record.referenceNumber || (record.hasArrived && isRecent(record))) ? record : null
  },
  /** One that was sent, and nobody knows yet whether it has arrived. */
  async inDoubt() {
    const record = await readStored()
    return record && !record.referenceNumber && !record.hasArrived && isRecent(record) ? record : null
  },
  /** The same, if it is about this application. The phone also shows the loans of others. */
  async of(referenceNumber: string | undefined) {
    const record = await applicationRecord.read()
    return referenceNumber && record?.referenceNumber === referenceNumber ? record : null
  },
  /** The lender has this form. False: it was not sent from here. */
  async confirm(formId: string) {
    const record = await readStored()
    const isOwn = record?.formId === formId
    if (isOwn) await applicationRecord.merge({ hasArrived: true, ...record.learnt })
    return isOwn
  },
  /**
   * This customer has proved that an application is theirs. The phone may have sent it and never heard its number, without
   * which it can't ask how the loan stands.
   */
  async learn(customerId: string | undefined, key: Key) {
    const record = (await applicationRecord.read()) ?? (await applicationRecord.inDoubt())
    if (!record || record.referenceNumber || record.customerId !== customerId || isOlder(key, record)) return
    await applicationRecord.merge(record.hasArrived ? key : { learnt: key })
  },
  write: (application: ApplicationRecord) => recordStore.set(KEY, JSON.stringify(application)),
  /** Lays the fields over the record; without one they become it. */
  merge: (fields: Partial<ApplicationRecord>) => recordStore.merge(KEY, fields),
  remove: () => recordStore.remove(KEY),
}

/** How far the application has come, in percent. A stage that says nothing of it leaves it where it was. */
export async function calculateProgress(stage: StlStage) {
  const { progress } = (await applicationRecord.read()) ?? {}
  return progress ? Math.max(progress, STL_STATUS_PROGRESS[stage] ?? 0) : 0
}
