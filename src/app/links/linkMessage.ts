import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'

const messages = new Map<string, string>()

/**
 * Stores a message for the home screen in memory, and returns its key. Put this key into the path to the home screen,
 * not the text. Otherwise a link from any sender could show a message in the lender's name.
 */
export function storeLinkMessage(message: string) {
  const key = String(messages.size + 1)
  messages.set(key, message)
  return key
}

/** Returns the message that was stored for this key, if there is one. */
export const getLinkMessage = (key: string) => messages.get(key)

/**
 * Shows a message in a popup. Pass its text, not the key from `storeLinkMessage`. Does nothing until the navigation is
 * mounted.
 */
export const showLinkMessage = (message: string) =>
  navigate(ROUTES.PopUp, {
    header: i18n.t('common:POP_UP.TABLET_WARNING_HEADER'),
    message,
    showCloseIcon: true,
    primaryBtnTitle: i18n.t('common:POP_UP.OK'),
    primaryBtnOnClick: goBack,
  })
