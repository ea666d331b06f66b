import { useEffect } from 'react'
import { toCustomerId } from '@/core/helpers/formats'
import { CONTACT_FORM, HKID_FORM } from '@/core/tables/formNames'
import { useFormState } from '@/forms/formStore'

/** The identity card with a hyphen before its check character, and the mobile number. */
export type Applicant = { customerId: string; mobileNo: string }

/** Asks the lender about the applicant, and again when it is another one. `ask` must be the same function each time. */
export function useApplicant(ask: (applicant: Applicant) => void) {
  const customerId = toCustomerId(useFormState(HKID_FORM)?.values?.hkid)
  const mobileNo = useFormState(CONTACT_FORM)?.values?.mobilePhoneNo
  useEffect(() => {
    if (customerId && mobileNo) ask({ customerId, mobileNo })
  }, [ask, customerId, mobileNo])
}
