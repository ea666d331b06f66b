import { formResponseSelector } from '@/application/idv/idvSlice'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { store } from '@/core/store'

/** From this device nothing more can be applied for until that application has come to its end. */
export async function isSubmitted() {
  // Read in any case: it takes a moment, and the step moves on in it. Its next screen would cover the alert.
  const record = await applicationRecord.read()
  return !!(record?.referenceNumber || formResponseSelector(store.getState())?.referenceNumber)
}
