import { useTexts } from '@/i18n/translator'
import { AccountNumberInput } from '@/shared/identity/AccountNumberInput'
import { IdentityFields } from '@/shared/identity/IdentityFields'

/** Shows the fields of `ForgotUsername`. */
export function ForgotUsernameForm() {
  const t = useTexts('forgotUsername')
  return (
    <>
      <AccountNumberInput label={t('account_number')} digitsOnly keyboardType="number-pad" maxLength={11} />
      <IdentityFields
        hkid={{ name: 'hkId', label: t('hkid_card_no') }}
        dob={{ label: t('date_of_birth'), btnLabel: t('common:continue') }}
        mobile={{ name: 'contactNo', label: t('mobile_no') }}
      />
    </>
  )
}
