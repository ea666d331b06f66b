import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { StyleSheet } from 'react-native'
import type { EXPENSE_FORM } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { AmountQuestion } from '@/shared/amount/AmountQuestion'

/**
 * Shows the fields for the monthly expenses. `startsWithFocus`: the first one gets the focus whenever the screen opens
 * or comes back.
 */
export function ExpenseForm({ startsWithFocus = false }: { startsWithFocus?: boolean }) {
  const t = useTexts('expense')
  const { goToField } = useFormContext<FormValues[typeof EXPENSE_FORM]>()
  useFocusEffect(
    useCallback(() => (startsWithFocus ? goToField('repaymentExpenses') : undefined), [startsWithFocus, goToField]),
  )
  return (
    <FormSection style={styles.section}>
      <AmountQuestion name="repaymentExpenses" question={t('form_instalmentHeader')} maxLength={6} allowZero />
      <AmountQuestion name="essentialLiving" question={t('form_essentialHeader')} maxLength={6} allowZero />
    </FormSection>
  )
}

const styles = StyleSheet.create({
  section: { paddingTop: 16 },
})
