import { useSyncExternalStore } from 'react'
import { useFormContext } from '@/forms/Form'
import { FormSection } from '@/forms/kit/FormSection'
import { Separator } from '@/forms/kit/Separator'
import { ThirdPartyDeclaration } from '@/shared/consent/ThirdPartyDeclaration'
import { Marketing } from './Marketing'
import { PrivacyPolicy } from './PrivacyPolicy'

/**
 * Shows the consents that an application needs, and the link to refuse direct marketing. Hidden until the form has a
 * valid mobile number.
 */
export function Consents() {
  const { subscribe, getErrors } = useFormContext()
  const hasNumber = useSyncExternalStore(subscribe, () => !getErrors().mobilePhoneNo)
  if (!hasNumber) return null
  return (
    <>
      <FormSection>
        <PrivacyPolicy />
      </FormSection>
      <Separator />
      <ThirdPartyDeclaration />
      <Separator />
      <Marketing />
    </>
  )
}
