import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { isSubmitted } from '@/application/saving/isSubmitted'
import { toCustomerId } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { CONTACT_FORM, HKID_FORM, ZOLVA_CONTACT_FORM } from '@/core/tables/formNames'
import { formStore } from '@/forms/formStore'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { getResumeApplStatus, saveResumeStatus } from './marker'
import { updateResumeStatus } from './resumeApplicationSlice'
import { makeResumeKey } from './resumeKey'

/** What this device remembers of an unfinished application. */
export async function readMarker() {
  const { resumeApplStatus: last } = store.getState().resumeApplication
  return last?.status ? last : getResumeApplStatus()
}

/**
 * Each step calls it with its save, so that the device can offer to go on. It never fails to its caller. Once an
 * application is sent there is nothing to go on with: home would tell that it is on its way, as the step has done.
 */
export async function saveResumeApplicationDataInStorage(givenCustomerId?: string, givenFormId?: string) {
  try {
    const marker = await readMarker()
    const { resumeApplication: resumed, idv, customer, zolva } = store.getState()
    const forms = formStore.getState()
    const isAccountHolder = isAccountHolderSelector({ customer, zolva })
    const holder = isAccountHolder ? (forms[ZOLVA_CONTACT_FORM]?.values ?? {}) : undefined
    const contact = holder ?? forms[CONTACT_FORM]?.values
    const customerId = holder
      ? toCustomerId(holder.hkid)
      : givenCustomerId || toCustomerId(forms[HKID_FORM]?.values?.hkid)
    if (!customerId || !contact?.mobilePhoneNo || (await isSubmitted(customerId))) return

    const userInfo = makeResumeKey(customerId, contact.mobilePhoneNo)
    // Only the same applicant's marker says until when the application can be resumed.
    const own = marker?.userInfo.trim() === userInfo ? marker : undefined
    await saveResumeStatus({
      createDate: resumed.resumeAppCreatedDate,
      expireDate: resumed.resumeAppExpiryDate || own?.expireDate,
      expiryDays: resumed.resumeExpiryDays,
      isExistingCust: isExistingCustomerSelector({ customer }),
      isZolvaUser: isAccountHolder,
      userInfo,
      resumeFormId: givenFormId || resumed.resumeFormId || idv.form?.formId || own?.resumeFormId,
    })
    const saved = await getResumeApplStatus()
    if (saved) store.dispatch(updateResumeStatus(saved))
  } catch (error) {
    captureExceptionToSentry(error)
  }
}
