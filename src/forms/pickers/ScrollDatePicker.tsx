import { textKey, useTexts } from '@/i18n/translator'
import { getBirthDays, getBirthMonths, birthYears, clampBirthDate, type CalendarDay } from './birthDates'
import { Picker } from './Picker'

const MONTHS = [
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
]

type ScrollDatePickerProps = {
  date: CalendarDay
  /** Called with a function that changes the newest date, since two wheels may stop before the next render. */
  setDate: (applyTurn: (date: CalendarDay) => CalendarDay) => void
  /** The date that was chosen before. Its rows are highlighted. */
  marked?: CalendarDay
  setIsScrolling?: (isScrolling: boolean) => void
}

/**
 * Shows three wheels for a date of birth. If a turn leads to a date that they don't offer, such as 30 February,
 * `clampBirthDate` corrects it.
 */
export function ScrollDatePicker({ date, setDate, marked, setIsScrolling }: ScrollDatePickerProps) {
  const t = useTexts('zolva')
  const wheel = (part: keyof CalendarDay, values: number[], nameOf: (value: number) => string = String) => ({
    label: t(`common:spoken.${part}`),
    rows: values.map(nameOf),
    selectedIndex: values.indexOf(date[part]),
    markedIndex: marked && values.indexOf(marked[part]),
    // On iOS, a wheel that is still turning may stop on a row that no longer exists.
    onChange: (index: number) =>
      setDate(newest => clampBirthDate({ ...newest, [part]: values[index] ?? values.at(-1) })),
  })
  return (
    <Picker
      columns={[
        wheel('year', birthYears),
        wheel('month', getBirthMonths(date), month => t(textKey(`zolva:${MONTHS[month - 1]}`))),
        wheel('day', getBirthDays(date)),
      ]}
      setIsScrolling={setIsScrolling}
    />
  )
}
