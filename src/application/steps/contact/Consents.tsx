import { useSyncExternalStore } from 'react'
import { useOuterForm } from '@/forms/Form'
import { FormSection } from '@/forms/kit/FormSection'
import { Separator } from '@/forms/kit/Separator'
import { Disclosure } from '@/shared/consent/Disclosure'
import { Marketing } from './Marketing'
import { PrivacyPolicy } from './PrivacyPolicy'

/** Shows what the applicant must agree to. Hidden until the form has a valid mobile number. */
export function Consents() {
  const { subscribe, getFailures } = useOuterForm()
  const hasNumber = useSyncExternalStore(subscribe, () => !getFailures().mobilePhoneNo)
  if (!hasNumber) return null
  return (
    <>
      <FormSection>
        <PrivacyPolicy />
      </FormSection>
      <Separator />
      <Disclosure />
      <Separator />
      <Marketing />
    </>
  )
}
