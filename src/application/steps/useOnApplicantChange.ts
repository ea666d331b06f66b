import { useEffect } from 'react'
import { toCustomerId } from '@/core/helpers/formats'
import { CONTACT_FORM, HKID_FORM } from '@/core/tables/formNames'
import { useFormState } from '@/forms/formStore'

/**
 * `customerId` is the number of the identity card, with a hyphen before its check character. `mobileNo` has eight
 * digits.
 */
export type Applicant = { customerId: string; mobileNo: string }

/**
 * Calls `onChange` once the forms of a visitor's application have an identity card and a mobile number, and again when
 * one of them changes. `onChange` must be the same function at each render.
 */
export function useOnApplicantChange(onChange: (applicant: Applicant) => void) {
  const customerId = toCustomerId(useFormState(HKID_FORM)?.values?.hkid)
  const mobileNo = useFormState(CONTACT_FORM)?.values?.mobilePhoneNo
  useEffect(() => {
    if (customerId && mobileNo) onChange({ customerId, mobileNo })
  }, [onChange, customerId, mobileNo])
}
