import { useFocusEffect } from '@react-navigation/native'
import { memo, useCallback, useRef } from 'react'
import { View } from 'react-native'
import { repaymentTermsDropDown } from '@/core/tables/choices'
import { useOuterForm } from '@/forms/Form'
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
  /** Somebody comes back to change something: the keyboard stays down. */
  isEdit?: boolean
  setScrollable?: (isScrollable: boolean) => void
  /** The form changes an offer, and can compare the two. */
  changeLoanRequest?: boolean
  /** Whether the comparison may show already. */
  showTable?: boolean
}

/** How much, and for how long. */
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
  const { goTo } = useOuterForm()
  useFocusEffect(useCallback(() => (isEdit ? undefined : goTo(amountFieldName)), [isEdit, goTo, amountFieldName]))

  const isDialHeld = useRef(false)
  const holdPage = useCallback(
    (isScrollable: boolean) => {
      isDialHeld.current = !isScrollable
      setScrollable?.(isScrollable)
    },
    [setScrollable],
  )
  return (
    <View style={style.form}>
      <AmountSection
        title={t('how_much_loan_amount_title')}
        amountFieldName={amountFieldName}
        setScrollable={holdPage}
      />
      <View style={style.gap} />
      <TenorSection
        title={t('how_long_repay_title')}
        terms={repaymentTermsDropDown}
        repayTenorFieldName={repayTenorFieldName}
        otherTenorFieldName={otherTenorFieldName}
      />
      {changeLoanRequest && <InstalmentComparison {...names} showTable={showTable} isDialHeld={isDialHeld} />}
    </View>
  )
})

const useStyle = makeStyle(({ formWidth }) => ({
  form: { width: formWidth, alignSelf: 'center' },
  gap: { height: 24 },
}))
