import { formatDate } from '@/core/helpers/formats'
import { goBack, navigate } from '@/core/navigation'
import { useTexts } from '@/i18n/translator'
import { useFormContext } from '../Form'
import { DateInput, type DateInputProps } from './DateInput'

type BirthDateInputProps = Omit<DateInputProps, 'editable' | 'onPressIcon' | 'onChangeText'> & {
  /** The label of the button that confirms the date. Default: "Confirm". */
  btnLabel?: string
  /** Called with the chosen date once the form has it. */
  onChosen?: (date: string) => void
}

/** Shows a field for a date of birth. It opens a popup in which the date is chosen on wheels. */
export function BirthDateInput({ name, label, btnLabel, onChosen, ...rest }: BirthDateInputProps) {
  const t = useTexts('personalInfo')
  const form = useFormContext()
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
