import { openPhoneCall } from '@/core/helpers/links'
import { settings } from '@/platform/settings'

/** For the hotline buttons of the account's popups. */
export function callCs(before?: () => void) {
  before?.()
  void openPhoneCall(settings.hotline)
}
