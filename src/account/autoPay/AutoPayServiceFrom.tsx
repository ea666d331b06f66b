import { Text } from 'react-native'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { CheckBox } from '@/forms/checks/CheckBox'
import { FormInput } from '@/forms/inputs/FormInput'
import { IDInput } from '@/forms/inputs/IDInput'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { BankAccountFields } from '@/shared/bank/BankAccountFields'
import { LATO_BOLD } from '@/ui/fonts'
import { getPressableTextProps } from '@/ui/text/getPressableTextProps'

const openTerms = () => navigate(ROUTES.PdfViewer, { media: 'AUTOPAY_AGREEMENT@PDF', title: 'common:dda' })

/** Shows the fields of `AutoPayService`: the bank account, its owner and the consent. */
export function AutoPayServiceFrom() {
  const t = useTexts('autoPayService')
  return (
    <FormSection>
      <FormInput name="englishName" label={t('english_name')} autoCapitalize="words" />
      <IDInput name="hkid" label={t('hkId_card_no')} />
      <BankAccountFields
        labels={{
          bank: t('bank_name'),
          otherBank: t('other_bank_name'),
          // The translations of these two keys are swapped.
          code: t('bank_account_no'),
          account: t('bank_code'),
        }}
        maxAccountLength={34}
      />
      <CheckBox
        name="isAgreeTerms"
        isTriggerArea
        spoken={t('agree_to_a_deal') + t('agree_to_b_deal').trim()}
        label={
          <>
            {t('agree_to_a_deal')}
            <Text
              style={{ fontFamily: LATO_BOLD, textDecorationLine: 'underline' }}
              {...getPressableTextProps('link', openTerms)}
            >
              {t('agree_to_b_deal').trim()}
            </Text>
          </>
        }
      />
    </FormSection>
  )
}
