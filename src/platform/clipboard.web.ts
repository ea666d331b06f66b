import type { copyText as onPhone } from './clipboard'
import { hasPage } from './page'
import { phone } from './pretendedPhone'

export const copyText: typeof onPhone = async text => {
  if (hasPage()) await navigator.clipboard.writeText(text)
  phone.copied = text
}
