/*
 * Gathers the consents in one card, with the privacy policy and the third-party declaration in
 * their read-only form. The card drops its horizontal padding, and `FormSection` wraps only some
 * of the parts, so check the sides when adding another.
 */
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { IamSmartRemark } from '@/application/iamSmart/IamSmartRemark'
import { useIamSmartProfile } from '@/application/iamSmart/useIamSmartProfile'
import { useAppSelector } from '@/core/store'
import { FormSection } from '@/forms/kit/FormSection'
import { Separator } from '@/forms/kit/Separator'
import { Card } from '@/application/card/Card'
import { ThirdPartyDeclaration } from '@/shared/consent/ThirdPartyDeclaration'
import { Marketing } from '@/application/steps/contact/Marketing'
import { PrivacyPolicy } from '@/application/steps/contact/PrivacyPolicy'

/** Shows what the applicant has agreed to. */
export function TermsAndConditions() {
  const isAccountHolder = useAppSelector(isApplicantLoggedInSelector)
  // A profile alone does not bring up the remark: a logged-in customer never sees it, even while
  // the store holds a profile.
  const { profile } = useIamSmartProfile()
  return (
    <Card contentViewStyle={{ paddingHorizontal: 0 }}>
      <FormSection>
        <PrivacyPolicy readonly />
      </FormSection>
      <Separator vert={16} />
      <ThirdPartyDeclaration readonly />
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
