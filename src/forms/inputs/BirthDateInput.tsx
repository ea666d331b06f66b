import { formatDate } from '@/core/helpers/formats'
import { goBack, navigate } from '@/core/navigation'
import { useTexts } from '@/i18n/translator'
import { useOuterForm } from '../Form'
import { DateInput, type DateInputProps } from './DateInput'

type BirthDateInputProps = Omit<DateInputProps, 'editable' | 'onPressIcon' | 'onChangeText'> & {
  /** On the button that takes the date. */
  btnLabel?: string
  /** The date is chosen, and the form has it. */
  onChosen?: (date: string) => void
}

/** A date of birth, chosen on wheels. */
export function BirthDateInput({ name, label, btnLabel, onChosen, ...rest }: BirthDateInputProps) {
  const t = useTexts('personalInfo')
  const form = useOuterForm()
  const choose = () =>
    navigate('DatePickerPopUp', {
      header: t('form_dob_label'),
      btnLabel: btnLabel ?? t('common:confirm'),
      defaultDate: form.getValue(name) as string | undefined,
      onPressConfirm(chosen) {
        const date = formatDate(chosen)
        form.setValue(name, date)
        goBack()
        onChosen?.(date)
      },
    })
  return (
    <DateInput
      placeholder="YYYY/MM/DD"
      {...rest}
      name={name}
      label={label ?? t('form_dob_label')}
      editable={false}
      onPressIcon={choose}
    />
  )
}
