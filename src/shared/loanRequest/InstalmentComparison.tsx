import { useEffect, useRef, useState, type RefObject } from 'react'
import { View } from 'react-native'
import { store } from '@/core/store'
import { useFormContext } from '@/forms/Form'
import type { AnyFieldName } from '@/forms/formValues'
import { FormSection } from '@/forms/kit/FormSection'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { useFieldValue } from '@/forms/useForm'
import { useTexts } from '@/i18n/translator'
import { loanOfferResultSelector } from '@/offer/online/stlSlice'
import { useKeyboard } from '@/platform/keyboard'
import { useScrollIntoView } from '@/ui/frame/scrollIntoView'
import { InstalmentPreview, InstalmentPreviewHeader } from './InstalmentPreview'
import { useMonthlyInstalment } from './interestRate'

type InstalmentComparisonProps = {
  amountFieldName: AnyFieldName
  repayTenorFieldName: AnyFieldName
  otherTenorFieldName: AnyFieldName
  /** Shows the comparison. It stays hidden while the keyboard is open, and while there is no amount. */
  showTable: boolean
  /** True while a finger turns the slider. The screen must not scroll then. */
  isSliderHeld: RefObject<boolean>
}

/** The time until the screen has grown into the space that the keyboard has left. */
const SETTLED_MS = 200

/** Compares the offered loan with the one that the form requests: amount, months and monthly instalment. */
export function InstalmentComparison({
  amountFieldName,
  repayTenorFieldName,
  otherTenorFieldName,
  showTable,
  isSliderHeld,
}: InstalmentComparisonProps) {
  const t = useTexts('changeLoanRequest')
  const form = useFormContext()
  const amount = Number(useFieldValue(form, amountFieldName))
  const tenor = useFieldValue(form, repayTenorFieldName)
  const others = useFieldValue(form, otherTenorFieldName)
  const months = Number(tenor === 'other' ? others : tenor)
  const instalment = useMonthlyInstalment(amount, months)
  // Read once, because the answer to the new request replaces the offer in the store.
  const [offer] = useState(() => loanOfferResultSelector(store.getState()))

  const view = useRef<View>(null)
  const scrollIntoView = useScrollIntoView()
  const keyboard = useKeyboard()
  const isOpen = showTable && !keyboard.visible
  useEffect(() => {
    if (!isOpen || isSliderHeld.current) return
    const timer = setTimeout(() => view.current && scrollIntoView(view.current), SETTLED_MS)
    return () => clearTimeout(timer)
  }, [isOpen, isSliderHeld, scrollIntoView])

  if (!isOpen || !amount || !tenor) return null
  return (
    <View ref={view} style={{ marginTop: 30 }}>
      <SeparatorRounded />
      <FormSection useFormWidth style={{ gap: 12 }}>
        <InstalmentPreviewHeader />
        <InstalmentPreview
          title={t('installment_credit_sum')}
          currentRequest={offer.loanAmount}
          newRequest={amount}
          prefix="currency"
        />
        <InstalmentPreview
          title={t('installment_credit_date')}
          currentRequest={offer.installmentTerm}
          newRequest={months}
          prefix="month"
        />
        <InstalmentPreview
          title={t('installment_credit_monthlyInstallment')}
          currentRequest={offer.installmentAmount}
          newRequest={instalment}
          prefix="currency"
        />
      </FormSection>
    </View>
  )
}
