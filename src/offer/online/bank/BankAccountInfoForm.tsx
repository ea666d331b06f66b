import { useAppSelector } from '@/core/store'
import { REPAYMENT_METHODS } from '@/core/tables/choices'
import { FormInput } from '@/forms/inputs/FormInput'
import { IDInput } from '@/forms/inputs/IDInput'
import { Input } from '@/forms/inputs/Input'
import { FormSection } from '@/forms/kit/FormSection'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import { useTexts } from '@/i18n/translator'
import { loanOfferResultSelector } from '@/offer/online/stlSlice'
import { BankAccountFields } from '@/shared/bank/BankAccountFields'

export function BankAccountInfoForm() {
  const t = useTexts('loanOffer')
  const { repaymentMethod } = useAppSelector(loanOfferResultSelector)
  return (
    <FormSection>
      <FormInput name="englishName" label={t('form_eng_name_same_as_id_label')} disabled clearable={false} />
      <IDInput name="hkid" label={t('form_hkid_no_label')} disabled />
      <BankAccountFields
        labels={{
          bank: `${t('form_bank_name_label')} ${t('beneficiary_account')}`,
          otherBank: t('form_other_bank_name_label'),
          code: t('form_bank_code_label'),
          account: t('form_bank_acc_no_label'),
        }}
      />
      {repaymentMethod === 'AP' ? (
        <Input label={t('form_repayment_method_label')} value={t('repayment_methods.AP')} disabled clearable={false} />
      ) : (
        <FormDropdown name="repaymentMethod" label={t('form_repayment_method_label')} data={REPAYMENT_METHODS} />
      )}
    </FormSection>
  )
}
