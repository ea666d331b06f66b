import { useFocusEffect } from '@react-navigation/native'
import { memo, useCallback, useRef } from 'react'
import { View } from 'react-native'
import { repaymentTermsDropDown } from '@/core/tables/choices'
import { useFormContext } from '@/forms/Form'
import type { AnyFieldName } from '@/forms/formValues'
import { useTexts } from '@/i18n/translator'
import { makeStyle } from '@/ui/dimensions'
import { AmountSection } from './AmountSection'
import { InstalmentComparison } from './InstalmentComparison'
import { TenorSection } from './TenorSection'

type FieldNames = {
  amountFieldName: AnyFieldName
  repayTenorFieldName: AnyFieldName
  otherTenorFieldName: AnyFieldName
}

type LoanRequestFormProps = FieldNames & {
  /** The customer returns to change something. The keyboard then doesn't open by itself. */
  isEdit?: boolean
  /**
   * Called with `false` when a finger grabs the slider, and with `true` when it lets go. The screen must not scroll in
   * between.
   */
  setScrollable?: (isScrollable: boolean) => void
  /** The form changes a loan offer. It can then show a comparison with that offer. */
  changeLoanRequest?: boolean
  /** Shows the comparison with the offer. */
  showTable?: boolean
}

/** Shows the fields for the amount of a loan and the months to repay it. */
export const LoanRequestForm = memo(function LoanRequestForm({
  isEdit = false,
  setScrollable,
  changeLoanRequest = false,
  showTable = false,
  ...names
}: LoanRequestFormProps) {
  const t = useTexts('loanRequest')
  const style = useStyle()
  const { amountFieldName, repayTenorFieldName, otherTenorFieldName } = names
  const { goToField } = useFormContext()
  useFocusEffect(
    useCallback(() => (isEdit ? undefined : goToField(amountFieldName)), [isEdit, goToField, amountFieldName]),
  )

  const isSliderHeld = useRef(false)
  const setScreenScrollable = useCallback(
    (isScrollable: boolean) => {
      isSliderHeld.current = !isScrollable
      setScrollable?.(isScrollable)
    },
    [setScrollable],
  )
  return (
    <View style={style.form}>
      <AmountSection
        title={t('how_much_loan_amount_title')}
        amountFieldName={amountFieldName}
        setScrollable={setScreenScrollable}
      />
      <View style={style.gap} />
      <TenorSection
        title={t('how_long_repay_title')}
        terms={repaymentTermsDropDown}
        repayTenorFieldName={repayTenorFieldName}
        otherTenorFieldName={otherTenorFieldName}
      />
      {changeLoanRequest && <InstalmentComparison {...names} showTable={showTable} isSliderHeld={isSliderHeld} />}
    </View>
  )
})

const useStyle = makeStyle(({ formWidth }) => ({
  form: { width: formWidth, alignSelf: 'center' },
  gap: { height: 24 },
}))
