import { useEffect, useRef, useState, type RefObject } from 'react'
import { View } from 'react-native'
import { store } from '@/core/store'
import { useOuterForm } from '@/forms/Form'
import type { AnyFieldName } from '@/forms/formValues'
import { FormSection } from '@/forms/kit/FormSection'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { useValue } from '@/forms/useForm'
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
  /** Whether the customer may see it already. */
  showTable: boolean
  /** Whether a finger is on the dial, which must not run away from it. */
  isDialHeld: RefObject<boolean>
}

/** Until the page has grown into the room that the keyboard has left. */
const SETTLED_MS = 200

/** The loan that is offered beside the one that the form asks for. */
export function InstalmentComparison({
  amountFieldName,
  repayTenorFieldName,
  otherTenorFieldName,
  showTable,
  isDialHeld,
}: InstalmentComparisonProps) {
  const t = useTexts('changeLoanRequest')
  const form = useOuterForm()
  const amount = Number(useValue(form, amountFieldName))
  const tenor = useValue(form, repayTenorFieldName)
  const others = useValue(form, otherTenorFieldName)
  const months = Number(tenor === 'other' ? others : tenor)
  const instalment = useMonthlyInstalment(amount, months)
  // Once the request is sent, the lender's answer to it takes the place of the offer.
  const [offer] = useState(() => loanOfferResultSelector(store.getState()))

  const view = useRef<View>(null)
  const scrollIntoView = useScrollIntoView()
  const keyboard = useKeyboard()
  const isOpen = showTable && !keyboard.visible
  useEffect(() => {
    if (!isOpen || isDialHeld.current) return
    const timer = setTimeout(() => view.current && scrollIntoView(view.current), SETTLED_MS)
    return () => clearTimeout(timer)
  }, [isOpen, isDialHeld, scrollIntoView])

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
