import { useFocusEffect } from '@react-navigation/native'
import { Fragment, useCallback } from 'react'
import type { EXPENSE_FORM } from '@/core/tables/formNames'
import { useOuterForm } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { AmountInput } from '@/forms/inputs/AmountInput'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { makeStyle } from '@/ui/dimensions'

const QUESTIONS = [
  ['repaymentExpenses', 'form_instalmentHeader'],
  ['essentialLiving', 'form_essentialHeader'],
] as const

/** What the applicant spends each month. */
export function ExpenseForm({ startsWithFocus = false }: { startsWithFocus?: boolean }) {
  const style = useStyle()
  const t = useTexts('expense')
  const { goTo } = useOuterForm<FormValues[typeof EXPENSE_FORM]>()
  useFocusEffect(useCallback(() => (startsWithFocus ? goTo('repaymentExpenses') : undefined), [startsWithFocus, goTo]))
  return (
    <FormSection style={style.section}>
      {QUESTIONS.map(([name, question]) => (
        <Fragment key={name}>
          <FormHeading text={t(question)} style={style.question} />
          <AmountInput
            name={name}
            aria-label={t(question)}
            mode="flat"
            allowZero
            maxLength={6}
            containerStyle={style.answer}
            inputContainerStyle={style.line}
            inputStyle={style.figures}
          />
        </Fragment>
      ))}
    </FormSection>
  )
}

const useStyle = makeStyle(({ formWidth, responsiveSize }) => ({
  section: { paddingTop: 16 },
  question: { marginBottom: 0 },
  answer: { alignItems: 'center', marginBottom: 32 },
  line: { width: formWidth * 0.6 },
  figures: { textAlign: 'center', fontSize: responsiveSize(36), lineHeight: responsiveSize(36) * 1.3 },
}))
