import { useEffect } from 'react'
import { repaymentTermsDropDown } from '@/core/tables/choices'
import { useFormContext } from '@/forms/Form'
import type { AnyFieldName } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormHeading } from '@/forms/kit/FormHeading'
import { useFieldValue } from '@/forms/useForm'
import { noZeroInitialRegex, noZeroRegex } from '@/forms/validation/patterns'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { RepayMonthsPicker, type LoanTerm } from './RepayMonthsPicker'

type TenorSectionProps = {
  title: string
  terms: readonly LoanTerm[]
  /** The value to show instead of the chosen one, which may not be among `terms`. */
  tenor?: string
  /** The field that stores the chosen term, or "other". */
  repayTenorFieldName: AnyFieldName
  /** The field that stores any other number of months. */
  otherTenorFieldName: AnyFieldName
}

/** Shows the fields for the months to repay a loan: a wheel of terms, and a text field for any other number. */
export function TenorSection({ title, terms, tenor, repayTenorFieldName, otherTenorFieldName }: TenorSectionProps) {
  const t = useTexts('loanRequest')
  const form = useFormContext()
  const chosen = useFieldValue(form, repayTenorFieldName)
  const indexOf = (value: unknown) => {
    const index = terms.findIndex(term => term.value === value)
    return index < 0 ? terms.length - 1 : index
  }
  const shown = indexOf(tenor ?? chosen)

  useEffect(() => {
    /**
     * Moves a number of months that isn't a standard term to the field for other numbers. It can come from a resumed
     * application.
     */
    function moveOtherMonths() {
      const months = form.getValue(repayTenorFieldName)
      if (repaymentTermsDropDown.some(({ value }) => value === months)) return
      form.setValue(otherTenorFieldName, months ? String(months) : '')
      form.setValue(repayTenorFieldName, 'other')
    }
    moveOtherMonths()
    return form.subscribe(moveOtherMonths)
  }, [form, repayTenorFieldName, otherTenorFieldName])

  function choose(index: number) {
    const next = terms[index]?.value
    if (next === form.getValue(repayTenorFieldName)) return
    form.setValue(repayTenorFieldName, next)
    if (next === 'other') form.goToField(otherTenorFieldName)
    else form.setValue(otherTenorFieldName, '')
  }

  return (
    <>
      <FormHeading text={title} />
      <RepayMonthsPicker
        label={title}
        terms={terms}
        unitLabel={t('month_unit')}
        initialIndex={shown}
        scrollCallback={choose}
      />
      {shown === indexOf('other') && <OtherMonths name={otherTenorFieldName} />}
    </>
  )
}

const withoutLeadingZero = (typed: string) =>
  (typed.length === 1 ? typed.replace(noZeroRegex, '') : typed).replace(noZeroInitialRegex, '')

function OtherMonths({ name }: { name: AnyFieldName }) {
  const t = useTexts('loanRequest')
  const style = useStyle()
  const form = useFormContext()
  return (
    <FormInput
      name={name}
      aria-label={t('month_unit')}
      mode="flat"
      keyboardType="numeric"
      maxLength={2}
      clearable={false}
      containerStyle={style.months}
      inputContainerStyle={style.line}
      inputStyle={style.figures}
      rightComponent={<MonthUnit />}
      onChangeText={typed => form.setValue(name, withoutLeadingZero(typed))}
    />
  )
}

function MonthUnit() {
  const t = useTexts('loanRequest')
  return (
    <Text variant="bold" color={COLORS.primary}>
      {t('month_unit')}
    </Text>
  )
}

const useStyle = makeStyle(({ formWidth, responsiveSize }) => ({
  months: { alignItems: 'center', marginTop: 12 },
  line: { width: formWidth * 0.35 },
  figures: { textAlign: 'center', fontSize: responsiveSize(36), lineHeight: responsiveSize(36) * 1.3 },
}))
