import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { hasSubmittedApplication } from '@/application/saving/hasSubmittedApplication'
import { toCustomerId } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { CONTACT_FORM, HKID_FORM, ZOLVA_CONTACT_FORM } from '@/core/tables/formNames'
import { formStore } from '@/forms/formStore'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { getResumeApplStatus, saveResumeStatus } from './resumeStatus'
import { updateResumeStatus } from './resumeApplicationSlice'
import { hashApplicant } from './hashApplicant'

/**
 * Returns what this phone remembers of the unfinished application, or null if there is none. Reads the phone's storage
 * only if the Redux store has nothing.
 */
export async function readUnfinishedApplication() {
  const { resumeApplStatus: last } = store.getState().resumeApplication
  return last?.status ? last : getResumeApplStatus()
}

/**
 * Stores on this phone that there is an unfinished application, so that the home screen can offer to resume it. Does
 * nothing while the identity card or the mobile number is missing, or if the applicant has already submitted an
 * application from this phone. Never rejects.
 * The overrides replace values from the forms and the store. For logged-in customers, `customerIdOverride` is ignored.
 */
export async function rememberUnfinishedApplication(customerIdOverride?: string, formIdOverride?: string) {
  try {
    const remembered = await readUnfinishedApplication()
    const { resumeApplication: resumed, idv, customer, zolva } = store.getState()
    const forms = formStore.getState()
    const isLoggedIn = isApplicantLoggedInSelector({ customer, zolva })
    const loggedInContact = isLoggedIn ? (forms[ZOLVA_CONTACT_FORM]?.values ?? {}) : undefined
    const contact = loggedInContact ?? forms[CONTACT_FORM]?.values
    const customerId = loggedInContact
      ? toCustomerId(loggedInContact.hkid)
      : customerIdOverride || toCustomerId(forms[HKID_FORM]?.values?.hkid)
    if (!customerId || !contact?.mobilePhoneNo || (await hasSubmittedApplication(customerId))) return

    const userInfo = hashApplicant(customerId, contact.mobilePhoneNo)
    // The stored expiry date counts only if it belongs to the same applicant.
    const ownStatus = remembered?.userInfo.trim() === userInfo ? remembered : undefined
    await saveResumeStatus({
      createDate: resumed.resumeAppCreatedDate,
      expireDate: resumed.resumeAppExpiryDate || ownStatus?.expireDate,
      expiryDays: resumed.resumeExpiryDays,
      isExistingCust: isExistingCustomerSelector({ customer }),
      isZolvaUser: isLoggedIn,
      userInfo,
      resumeFormId: formIdOverride || resumed.resumeFormId || idv.form?.formId || ownStatus?.resumeFormId,
    })
    const saved = await getResumeApplStatus()
    if (saved) store.dispatch(updateResumeStatus(saved))
  } catch (error) {
    captureExceptionToSentry(error)
  }
}
