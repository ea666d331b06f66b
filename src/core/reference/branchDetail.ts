import type { LanguageCode } from '@/i18n/translator'
import type { BranchContact } from './optionSlice'

/**
 * How a branch's detail text is built in each language. It begins with a label of `phoneLabel` characters and the phone
 * number. The other entries are the words before fax and opening hours.
 */
const LAYOUTS = {
  en: { phoneLabel: 7, fax: 'Fax', weekdays: 'Mon', weekdayHours: 'Fri', saturday: 'Sat' },
  tc: { phoneLabel: 4, fax: '傳真', weekdays: '星期一至五', weekdayHours: '星期一至五', saturday: '星期六' },
}
const PHONE_LENGTH = 9

const withoutBreakTags = (text: string) => text.replace(/<br\s*\/?>/g, '')
const withoutLabelColons = (text: string) => text.replace(/:\s/g, '')

/**
 * Returns the text after `marker`, up to the last occurrence of the first end marker that follows. Returns all the rest
 * if none follows.
 */
function cut(text: string, marker: string, ...endMarkers: string[]) {
  const start = text.indexOf(marker)
  if (start < 0) return ''
  const rest = text.slice(start + marker.length)
  const end = endMarkers.map(endMarker => rest.lastIndexOf(endMarker)).find(index => index >= 0)
  return withoutBreakTags(withoutLabelColons(rest.slice(0, end))).trim()
}

/**
 * Finds the phone number, fax number and opening hours in the detail text of a branch. The text must begin with a label
 * and the phone number. `phone` is always the nine characters after the label, whatever they are. The other parts are
 * '' if they are missing.
 */
export function parseBranchDetail(text: string, language: LanguageCode): BranchContact {
  const { phoneLabel, fax, weekdays, weekdayHours, saturday } = LAYOUTS[language]
  const line = withoutBreakTags(text.replace(/[\r\n]/g, ''))
  return {
    phone: line.slice(phoneLabel, phoneLabel + PHONE_LENGTH),
    fax: cut(text, fax, weekdays, saturday),
    openingHours: { weekday: cut(text, weekdayHours, saturday), weekend: cut(text, saturday) },
  }
}
