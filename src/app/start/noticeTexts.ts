import dayjs from 'dayjs'
import type { LanguageCode } from '@/i18n/translator'

const WEEKDAYS = ['星期日', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六']

export const areDatesOnSameDay = (first: Date, second: Date) => dayjs(first).isSame(second, 'day')

/** Formats a time for the text of a notice, such as "09:30AM" in English. `withDay` adds the date and the weekday. */
export function formatDateString(date: Date, withDay: boolean, lang: LanguageCode) {
  const time = dayjs(date)
  if (lang !== 'tc') return time.format(withDay ? 'hh:mmA [on] D MMM, YYYY (dddd)' : 'hh:mmA')
  const hour = time.hour()
  const period = hour < 6 ? '凌晨' : hour < 12 ? '早上' : hour < 18 ? '下午' : '晚上'
  const day = withDay ? `${time.format('YYYY年M月D日')}（${WEEKDAYS[time.day()]}）` : ''
  return `${day}${period}${hour % 12 || 12}時${time.minute()}分`
}
