import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { bankListSelector, getBankList } from '@/core/reference/optionSlice'
import { store, useAppSelector } from '@/core/store'
import { REPAYMENT_METHODS } from '@/core/tables/choices'
import type { STL_APPLICATION_FORM } from '@/core/tables/formNames'
import { useOuterForm } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { IDInput } from '@/forms/inputs/IDInput'
import { Input } from '@/forms/inputs/Input'
import { FormErrorText } from '@/forms/kit/ErrorText'
import { FormSection } from '@/forms/kit/FormSection'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useValue } from '@/forms/useForm'
import { useLanguage, useTexts } from '@/i18n/translator'
import { loanOfferResultSelector } from '@/offer/loanOffer/stlSlice'
import { BankDropDownSheet, OTHER_BANK } from '@/shared/bank/BankDropDownSheet'

export function BankAccountInfoForm() {
  const t = useTexts('loanOffer')
  const form = useOuterForm<FormValues[typeof STL_APPLICATION_FORM]>()
  const bankName = useValue(form, 'bankName')
  const isOtherBank = bankName === t('other')
  const { repaymentMethod } = useAppSelector(loanOfferResultSelector)
  const language = useLanguage()
  useEffect(() => void store.dispatch(getBankList()), [language])
  return (
    <FormSection>
      <FormInput name="englishName" label={t('form_eng_name_same_as_id_label')} disabled clearable={false} />
      <IDInput name="hkid" label={t('form_hkid_no_label')} disabled />
      <BankField />
      {isOtherBank && <FormInput name="otherBankName" label={t('form_other_bank_name_label')} />}
      {!!bankName && (
        <View style={styles.account}>
          <View style={styles.row}>
            <FormInput
              name="bankCode"
              label={t('form_bank_code_label')}
              keyboardType="number-pad"
              disabled={!isOtherBank}
              clearable={false}
              showError={false}
              containerStyle={styles.code}
            />
            <FormInput
              name="bankAccount"
              label={t('form_bank_acc_no_label')}
              keyboardType="number-pad"
              digitsOnly
              showError={false}
              containerStyle={styles.number}
            />
          </View>
          <FormErrorText name="bankCode" />
          <FormErrorText name="bankAccount" />
        </View>
      )}
      {repaymentMethod === 'AP' ? (
        <Input label={t('form_repayment_method_label')} value={t('repayment_methods.AP')} disabled clearable={false} />
      ) : (
        <FormDropdown name="repaymentMethod" label={t('form_repayment_method_label')} data={REPAYMENT_METHODS} />
      )}
    </FormSection>
  )
}

function BankField() {
  const t = useTexts('loanOffer')
  const form = useOuterForm<FormValues[typeof STL_APPLICATION_FORM]>()
  const bankName = useValue(form, 'bankName')
  const bankCode = useValue(form, 'bankCode')
  const banks = useAppSelector(bankListSelector)
  const dropdown = useRef<DropdownHandle>(null)

  function choose(code: string) {
    const bank = banks.find(({ bankCode }) => bankCode === code)
    if (!bank) return
    const isOther = code === OTHER_BANK
    form.setValue('otherBankName', '')
    form.setValue('bankName', bank.bankName)
    form.setValue('bankCode', isOther ? '' : code)
    dropdown.current?.closePopUp()
    form.goTo(isOther ? 'otherBankName' : 'bankAccount')
  }
  return (
    <FormDropdown
      ref={dropdown}
      name="bankName"
      label={`${t('form_bank_name_label')} ${t('beneficiary_account')}`}
      displayValue={bankCode && bankName !== t('other') ? `(${bankCode}) ${bankName ?? ''}` : bankName}
      isMultilines
      CustomDropdownContent={BankDropDownSheet}
      customDropdownParams={{ bankCode: bankName === t('other') ? undefined : bankCode, bankName, onPressItem: choose }}
    />
  )
}

const styles = StyleSheet.create({
  account: { marginBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  code: { width: '30%', marginBottom: 4 },
  number: { flex: 1, marginBottom: 4 },
})
