import type { ApplicationRecord } from '@/core/helpers/applicationRecord'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import { emptyForms } from '@/forms/formStore'
import { openStlApplication } from '@/offer/online/stlSlice'
import type { StlApplication } from '@/offer/online/types'
import { FLOWS } from '@/shared/flow/flows'

/** Opens an application in place of a login. */
export const KEY = ['referenceNumber', 'nonce', 'nonceCreateDate'] as const

/** What this phone knows of the application that was sent from it stands in for a login. */
export const ownApplication = (sent: ApplicationRecord): StlApplication => ({
  requestType: 'NONCE',
  ...pick(sent, [...KEY, 'customerId', 'dob', 'mobile']),
})

/** Opens a loan. What was typed for the last one, or shown as its proof, goes with it. */
export function openLoan(application: StlApplication) {
  store.dispatch(openStlApplication(application))
  emptyForms(FLOWS.offer.forms)
}
