import { openPhoneCall } from '@/core/helpers/links'
import { settings } from '@/platform/settings'

/** Calls the lender's hotline. `before` runs first, for example to close a popup. */
export function callCs(before?: () => void) {
  before?.()
  void openPhoneCall(settings.hotline)
}
