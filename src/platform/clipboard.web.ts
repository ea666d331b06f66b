import type { copyText as onPhone } from './clipboard'
import { hasDocument } from './htmlDocument'
import { phone } from './simulatedPhone'

/**
 * Copies text to the browser's clipboard, and to `phone.copied`, where tests can read it. Unit tests have only
 * `phone.copied`. Rejects if the browser refuses.
 */
export const copyText: typeof onPhone = async text => {
  if (hasDocument()) await navigator.clipboard.writeText(text)
  phone.copied = text
}
