/*
 * Turns the table of employment statuses into single-column options for the `employmentStatus`
 * field and reports the pressed value to the parent.
 */
import { employmentStatusDropDown } from '@/core/tables/choices'
import { CheckBoxOption } from '@/forms/checks/CheckBoxOption'
import { OptionGroup } from '@/forms/checks/OptionGroup'
import { useTexts } from '@/i18n/translator'

/** Shows all employment statuses as a list. Choosing one also calls `onPressOption`. */
export function EmploymentStatus({ onPressOption }: { onPressOption: (status: string) => void }) {
  // The table holds text keys as labels, which are translated here. The form and `onPressOption`
  // work with `value`, so neither depends on the language.
  const t = useTexts('occupation')
  return (
    <OptionGroup name="employmentStatus" label={t('employment_status')} columns={1}>
      {employmentStatusDropDown.map(({ value, label }) => (
        <CheckBoxOption
          key={value}
          name="employmentStatus"
          value={value}
          unselect={false}
          label={t(label)}
          onPressOption={() => onPressOption(value)}
        />
      ))}
    </OptionGroup>
  )
}
