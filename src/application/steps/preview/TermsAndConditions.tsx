import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { IamSmartRemark } from '@/application/iamSmart/IamSmartRemark'
import { useIamSmart } from '@/application/iamSmart/useIamSmart'
import { useAppSelector } from '@/core/store'
import { FormSection } from '@/forms/kit/FormSection'
import { Separator } from '@/forms/kit/Separator'
import { Card } from '@/application/card/Card'
import { Disclosure } from '@/shared/consent/Disclosure'
import { Marketing } from '@/application/steps/contact/Marketing'
import { PrivacyPolicy } from '@/application/steps/contact/PrivacyPolicy'

/** Shows what the applicant has agreed to. */
export function TermsAndConditions() {
  const isAccountHolder = useAppSelector(isAccountHolderSelector)
  const { profile } = useIamSmart()
  return (
    <Card contentViewStyle={{ paddingHorizontal: 0 }}>
      <FormSection>
        <PrivacyPolicy readonly />
      </FormSection>
      <Separator vert={16} />
      <Disclosure readonly />
      <Separator vert={4} />
      <Marketing />
      {!isAccountHolder && profile && (
        <FormSection>
          <IamSmartRemark />
        </FormSection>
      )}
    </Card>
  )
}
