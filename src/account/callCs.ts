import { openPhoneCall } from '@/core/helpers/links'
import { settings } from '@/platform/settings'

export function callCs(before?: () => void) {
  before?.()
  void openPhoneCall(settings.hotline)
}
