import { openPhoneCall } from '@/core/helpers/links'
import { i18n } from '@/i18n/translator'
import { settings } from '@/platform/settings'

export function callCs(before?: () => void) {
  before?.()
  void openPhoneCall(settings.hotline)
}

/** The second button of the account's popups. The popup stays open behind the call. */
export const hotlineButton = () => ({
  secondaryBtnTitle: i18n.t('zolva:call_hotline'),
  secondaryBtnOnClick: () => callCs(),
})
