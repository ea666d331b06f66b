import { StyleSheet, View } from 'react-native'
import { REPAYMENT_METHODS } from '@/core/tables/choices'
import { STL_APPLICATION_FORM } from '@/core/tables/formNames'
import { formStore } from '@/forms/formStore'
import { useTexts } from '@/i18n/translator'
import { ReadOnlyValue } from '@/shared/rows/ReadOnlyValue'
import { Button } from '@/ui/buttons/Button'
import { TextButton } from '@/ui/buttons/TextButton'
import { useClosePopUp } from '@/ui/popups/popUpRoute'
import { PayoutAccount } from './PayoutAccount'
import { checkBankAccount } from './checkBankAccount'

/** Shows the entered bank account for a last check. The button sends it to the lender. */
export function ReviewInfoPopupContent() {
  const t = useTexts('loanOffer')
  const close = useClosePopUp()
  const account = formStore.getState()[STL_APPLICATION_FORM]?.values ?? {}
  const method = REPAYMENT_METHODS.find(({ value }) => value === account.repaymentMethod)
  return (
    <View style={styles.content}>
      <PayoutAccount {...account} />
      <ReadOnlyValue label={t('form_repayment_method_label')} value={method ? t(method.label) : ''} />
      <View style={styles.ways}>
        <Button commits label={t('confirm')} onPress={() => checkBankAccount(account)} />
        <TextButton label={t('back')} uppercase onPress={close} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingTop: 8 },
  ways: { gap: 4, marginTop: 8 },
})
