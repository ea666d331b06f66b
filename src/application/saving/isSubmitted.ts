import { formResponseSelector } from '@/application/idvSlice'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { store } from '@/core/store'

/** Whether an application was sent from this device that has not come to its end. Until then no other can be sent. */
export async function isSubmitted() {
  // Always read, though the state may know: meanwhile the step opens its next screen, which would cover the alert.
  const record = await applicationRecord.read()
  return !!(record?.referenceNumber || formResponseSelector(store.getState())?.referenceNumber)
}
