import type { ApplicationRecord } from '@/core/helpers/applicationRecord'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import { resetForms } from '@/forms/formStore'
import { openStlApplication } from '@/offer/online/stlSlice'
import type { StlApplication } from '@/offer/online/types'
import { FLOWS } from '@/shared/flow/flows'

/** The fields that open an application without a login. */
export const APPLICATION_KEY_FIELDS = ['referenceNumber', 'nonce', 'nonceCreateDate'] as const

/** Converts the application that is stored on this phone for `openLoan`. The loan offer then needs no login. */
export const toStlApplication = (record: ApplicationRecord): StlApplication => ({
  requestType: 'NONCE',
  ...pick(record, [...APPLICATION_KEY_FIELDS, 'customerId', 'dob', 'mobile']),
})

/**
 * Makes `application` the open loan in the store, and clears the data and the forms of the previous loan. To only close
 * the previous loan, pass an empty object.
 * Opens no screen. If the loan offer isn't in front, open it before this call: opening it may clear the loan.
 */
export function openLoan(application: StlApplication) {
  store.dispatch(openStlApplication(application))
  resetForms(FLOWS.offer.forms)
}
