import { STL_STATUS_PROGRESS, type StlStage } from '@/core/tables/stages'
import { STORAGES } from '@/core/tables/storageKeys'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { secureStore } from '@/platform/secureStore'
import { storage } from '@/platform/storage'
import { createKeyValueStore } from '@/platform/keyValueStore'

/** The loan application that was submitted from this phone. */
export type ApplicationRecord = {
  /** The number of the identity card, with a hyphen before its check character. */
  customerId?: string
  /** YYYY-MM-DD. Missing if the applicant was logged in. */
  dob?: string
  mobile?: string
  /** Opens the loan offer without a login, together with the reference number. */
  nonce?: string
  nonceCreateDate?: string
  referenceNumber?: string
  /** In percent. It never decreases. */
  progress?: number
  stage?: StlStage
  /** The last stage that a popup has shown. */
  previousStage?: StlStage
  loanAccountNo?: string
  /** When the applicant signed the loan, in ISO 8601. */
  signedAt?: string
  /**
   * The id of the submitted form. If the answer to the submission got lost, the record has this and `sentAt`, but no
   * reference number.
   */
  formId?: string
  /** When the form was sent, in ISO 8601. */
  sentAt?: string
  /** The answer to the submission got lost, but the lender has confirmed later that it received the form. */
  hasArrived?: boolean
  /**
   * The reference number and nonce of an application by the same customer. They belong to this application if the
   * lender confirms that it received the form.
   */
  learnt?: Key
}

type Key = Pick<ApplicationRecord, 'referenceNumber' | 'nonce' | 'nonceCreateDate'>

const DAY_IN_MS = 86_400_000

/**
 * How long an application without a reference number counts. The app can't request its stage, and by then the lender
 * has contacted the applicant.
 */
const WITHOUT_NUMBER_IN_MS = 7 * DAY_IN_MS

/**
 * Returns whether the form was sent within the last week. Uses the absolute difference, because the phone's clock may
 * have been set back.
 */
const isRecent = ({ sentAt = '' }: ApplicationRecord) =>
  Math.abs(Date.now() - Date.parse(sentAt)) < WITHOUT_NUMBER_IN_MS

/**
 * Returns whether `key` belongs to an earlier application, which the customer may have sent from elsewhere. One day of
 * tolerance covers a wrong phone clock and dates without a time.
 */
const isOlder = ({ nonceCreateDate = '' }: Key, { sentAt = '' }: ApplicationRecord) =>
  Date.parse(nonceCreateDate) < Date.parse(sentAt) - DAY_IN_MS

const KEY = STORAGES.LOAN_APPLICATION_DATA

/** Moves the record out of plain storage, where earlier versions kept it. */
async function moveToSecureStore() {
  const plain = await storage.get(KEY)
  if (plain === null) return
  if (!(await secureStore.get(KEY))) await secureStore.set(KEY, plain)
  await storage.remove(KEY)
}

let moved: Promise<void> | undefined

async function openStore() {
  // Moves the old record once, before any other access: a later move would undo changes.
  moved ??= moveToSecureStore().catch(error => {
    moved = undefined
    throw error
  })
  await moved
  return secureStore
}

/** The record as it was last read or written, in memory. Undefined before the first access. */
let known: string | null | undefined
/** The record in memory is also stored on the phone. */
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
    // The record of an earlier version may still be in plain storage.
    return known === undefined ? storage.get(KEY).catch(() => null) : known
  }
}

/**
 * Stores the record in the phone's secure store. If that fails, the record stays in memory until the app ends. So the
 * customer can go on, but can't send the same application twice. If nothing was read before the failure, only a record
 * of an earlier version is found.
 */
const recordStore = createKeyValueStore({
  async get() {
    if (isKept) known = await find()
    // Tries again, because the phone may have free space by now.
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
    // The parser's own message quotes the record, which must not be in a report.
    captureExceptionToSentry(new Error('The record of the submitted application cannot be read'))
    return null
  }
}

/**
 * Reads and writes the record of the submitted application. Use nothing else for it: the record opens a loan offer, so
 * it must never be in plain storage.
 */
export const applicationRecord = {
  /**
   * Returns the record if the lender has received the application. Otherwise null. Without a reference number it counts
   * for a week.
   */
  async read(): Promise<ApplicationRecord | null> {
    const record = await readStored()
    // Without a reference number, the lender may not have the application. Or a late answer was merged into a record
    // that had been removed.
    return record && (record.referenceNumber || (record.hasArrived && isRecent(record))) ? record : null
  },
  /** Returns the record if the submission got no answer in the last week, so that the lender may or may not have it. */
  async readUnconfirmed() {
    const record = await readStored()
    return record && !record.referenceNumber && !record.hasArrived && isRecent(record) ? record : null
  },
  /** Returns the record if it has this reference number. The app may also show loans of other people. */
  async readFor(referenceNumber: string | undefined) {
    const record = await applicationRecord.read()
    return referenceNumber && record?.referenceNumber === referenceNumber ? record : null
  },
  /**
   * Records that the lender has received this form. Returns false if another form, or none, was sent last from this
   * phone.
   */
  async confirmReceipt(formId: string) {
    const record = await readStored()
    const isOwn = record?.formId === formId
    if (isOwn) await applicationRecord.merge({ hasArrived: true, ...record.learnt })
    return isOwn
  },
  /**
   * Adds the reference number and nonce to a record that lacks them, because the answer to the submission got lost.
   * Without them the app can't request the stage. Call it once the customer `customerId` has proved who they are. Does
   * nothing if the record is another customer's, or if `key` belongs to an earlier application. Until the lender
   * confirms that it received the form, `read` doesn't return them.
   */
  async addReference(customerId: string | undefined, key: Key) {
    const record = (await applicationRecord.read()) ?? (await applicationRecord.readUnconfirmed())
    if (!record || record.referenceNumber || record.customerId !== customerId || isOlder(key, record)) return
    await applicationRecord.merge(record.hasArrived ? key : { learnt: key })
  },
  /** Replaces the whole record. */
  write: (application: ApplicationRecord) => recordStore.set(KEY, JSON.stringify(application)),
  /** Merges the fields into the record, or creates it. */
  merge: (fields: Partial<ApplicationRecord>) => recordStore.merge(KEY, fields),
  remove: () => recordStore.remove(KEY),
}

/**
 * Returns the progress of the submitted application, in percent. This is the stored progress or that of `stage`,
 * whichever is higher. But if no progress is stored, returns 0.
 */
export async function calculateProgress(stage: StlStage) {
  const { progress } = (await applicationRecord.read()) ?? {}
  return progress ? Math.max(progress, STL_STATUS_PROGRESS[stage] ?? 0) : 0
}
