import { useTexts } from '@/i18n/translator'
import { AccountNumberInput } from '@/shared/identity/AccountNumberInput'
import { IdentityFields } from '@/shared/identity/IdentityFields'

/** Shows the fields of `ForgotPassword`. */
export function ForgotPasswordFrom() {
  const t = useTexts('forgotPassword')
  return (
    <>
      <AccountNumberInput label={t('username')} maxLength={11} autoComplete="username" />
      <IdentityFields
        hkid={{ name: 'hkId', label: t('hkID_card_no') }}
        dob={{ label: t('personalInfo:form_dob_label'), btnLabel: t('common:continue') }}
        mobile={{ name: 'contactNo', label: t('mobile_no') }}
      />
    </>
  )
}
