import { useTexts } from '@/i18n/translator'
import { EmailSection } from '@/shared/email/EmailSection'
import { Text } from '@/ui/Text'
import { getPressableTextProps } from '@/ui/text/getPressableTextProps'
import { AccountNumberInput } from '@/shared/identity/AccountNumberInput'
import { openZolvaApplicationPage } from './credentialAlerts'
import { IdentityFields } from '@/shared/identity/IdentityFields'
import { useFocusNext } from '@/shared/identity/useFocusNext'

/** Shows the fields of `ZolvaRegistration`, and a link for visitors without a Zolva loan. */
export function ZolvaRegistrationForm() {
  const t = useTexts('zolva')
  const email = useFocusNext()
  return (
    <>
      <AccountNumberInput
        label={t('common:COMMON_FORM.FIELD_LABEL.LOANACCOUNTNO')}
        keyboardType="numeric"
        autoCapitalize="characters"
      />
      <IdentityFields
        hkid={{ name: 'hkid', label: t('personalInfo:form_hkid_label') }}
        dob={{ label: t('personalInfo:form_dob_label') }}
        mobile={{ name: 'mobile', label: t('mobileVerification:form_mobile_label') }}
        next="emailAddress"
      >
        <EmailSection ref={email.ref} selectEmailCallback={email.focusNext} />
      </IdentityFields>
      <Text>
        {t('register_warning')}{' '}
        <Text variant="bold" underline {...getPressableTextProps('link', openZolvaApplicationPage)}>
          {t('apply_here')}
        </Text>
      </Text>
    </>
  )
}
