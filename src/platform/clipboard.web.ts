import type { copyText as onPhone } from './clipboard'
import { hasPage } from './page'
import { phone } from './pretendedPhone'

/** Copies text to the browser's clipboard, and to `phone.copied`, where tests can read it. */
export const copyText: typeof onPhone = async text => {
  if (hasPage()) await navigator.clipboard.writeText(text)
  phone.copied = text
}
