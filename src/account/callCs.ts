import { openPhoneCall } from '@/core/helpers/links'
import { settings } from '@/platform/settings'

/** Opens the phone app with the number of the lender's hotline. `before` runs first, for example to close a popup. */
export function callCs(before?: () => void) {
  before?.()
  void openPhoneCall(settings.hotline)
}
