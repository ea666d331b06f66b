/*
 * Asks for a bank and an account number. Choosing a bank in the sheet writes its name and code to
 * the form, and the rest follows from that stored name: the code and account fields show once
 * there is one, and the translated word for "other" adds a field for the bank's name and unlocks
 * the code. Both components read the same form from the context, so they share values without
 * passing them on.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { bankListSelector, getBankList } from '@/core/reference/optionSlice'
import { store, useAppSelector } from '@/core/store'
import type { AUTOPAYSERVICE_FROM, STL_APPLICATION_FORM } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormErrorText } from '@/forms/kit/ErrorText'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useFieldValue } from '@/forms/useForm'
import { EN_LANG, TC_LANG, useLanguage, useTexts } from '@/i18n/translator'
import { BankDropDownSheet, OTHER_BANK_CODE } from './BankDropDownSheet'

type BankAccountFieldsProps = {
  labels: { bank: string; otherBank: string; code: string; account: string }
  /**
   * The field takes no more digits than this. Without a limit, the form's validation reports a number that is too long.
   */
  maxAccountLength?: number
}
const LANGUAGES = [EN_LANG, TC_LANG] as const
type Account = FormValues[typeof STL_APPLICATION_FORM | typeof AUTOPAYSERVICE_FROM]

/**
 * Shows the fields for a bank and an account number. The bank code can be typed only for a bank that isn't in the
 * lender's list.
 */
export function BankAccountFields({ labels, maxAccountLength }: BankAccountFieldsProps) {
  const t = useTexts('loanOffer')
  const form = useFormContext<Account>()
  const bankName = useFieldValue(form, 'bankName')
  // Compares translated text, because the form keeps no separate flag for this choice. After a
  // change of language it is false until the effect below has rewritten the stored name.
  const isOtherBank = bankName === t('other')
  const language = useLanguage()
  useEffect(() => {
    store.dispatch(getBankList())
    // The form stores "other" as a translated name, which may be in the other language by now.
    const names = LANGUAGES.map(lng => t('other', { lng }))
    // The name of a listed bank matches neither translation and stays as it is, and so does a
    // missing name.
    if (names.includes(form.getValue('bankName') ?? '')) form.setValue('bankName', t('other'))
  }, [form, language, t])
  // The code and the account number share a row, so their own error texts are switched off and
  // both errors stand below the row.
  return (
    <>
      <BankField label={labels.bank} />
      {isOtherBank && <FormInput name="otherBankName" label={labels.otherBank} />}
      {!!bankName && (
        <View style={styles.account}>
          <View style={styles.row}>
            <FormInput
              name="bankCode"
              label={labels.code}
              keyboardType="number-pad"
              disabled={!isOtherBank}
              clearable={false}
              showError={false}
              containerStyle={styles.code}
            />
            <FormInput
              name="bankAccount"
              label={labels.account}
              keyboardType="number-pad"
              digitsOnly
              maxLength={maxAccountLength}
              showError={false}
              containerStyle={styles.number}
            />
          </View>
          <FormErrorText name="bankCode" />
          <FormErrorText name="bankAccount" />
        </View>
      )}
    </>
  )
}

function BankField({ label }: { label: string }) {
  const t = useTexts('loanOffer')
  const form = useFormContext<Account>()
  const bankName = useFieldValue(form, 'bankName')
  const bankCode = useFieldValue(form, 'bankCode')
  const banks = useAppSelector(bankListSelector)
  const dropdown = useRef<DropdownHandle>(null)

  function choose(code: string) {
    const bank = banks.find(({ bankCode }) => bankCode === code)
    // A code that is not in the loaded list changes nothing, and the sheet stays open.
    if (!bank) return
    const isOther = code === OTHER_BANK_CODE
    // Drops a name typed for an earlier choice, which would otherwise stay in the form beside a
    // listed bank.
    form.setValue('otherBankName', '')
    form.setValue('bankName', bank.bankName)
    // The code of the "other" entry is only a marker, so the field starts empty for the customer
    // to fill in.
    form.setValue('bankCode', isOther ? '' : code)
    dropdown.current?.closePopUp()
    form.goToField(isOther ? 'otherBankName' : 'bankAccount')
  }
  // A listed bank shows as "(012) Name", "other" as the name alone. The sheet gets no code for
  // "other" either: it would compare a typed code with the marker and not find the current entry,
  // so it has to go by the name.
  return (
    <FormDropdown
      ref={dropdown}
      name="bankName"
      label={label}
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
