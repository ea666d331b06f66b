import type { ComponentProps } from 'react'
import { goBack, navigate, type PopUpParams } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n, type TextKey, type TextValues } from '@/i18n/translator'
import { PopUpAnimation } from '@/ui/popups/PopUpAnimation'

type Notice = {
  header?: TextKey
  message: TextKey
  /** The values for the placeholders in the message. */
  values?: TextValues
  button?: TextKey
  onClose?: () => void
}

/**
 * Shows a popup with a text and one button that closes it. `onClose` is called after that. With an `onClose`, the popup
 * has no close icon.
 */
export function showNotice({ header, message, values, button = 'common:confirm', onClose }: Notice) {
  navigate(ROUTES.PopUp, {
    header: header && i18n.t(header),
    message: i18n.t(message, values),
    primaryBtnTitle: i18n.t(button),
    primaryBtnOnClick() {
      goBack()
      onClose?.()
    },
    // With an `onClose`, the popup appears by itself and can't be opened again. So its button waits until the text can
    // have been read, and there is no close icon.
    primaryBtnCommits: !!onClose,
    showCloseIcon: !onClose,
  })
}

type QuestionTexts = { header: TextKey; message: TextKey; stay: TextKey; leave: TextKey }

/**
 * Returns a function that creates the parameters of a popup with an animation and a question. Call that function
 * whenever the popup opens, so that the texts are in the current language. Its arguments `onLeave` and `onStay` are the
 * handlers of the two buttons, and must close the popup. Without `onStay`, the button to stay only closes the popup.
 */
export const createAnimatedQuestion =
  (source: ComponentProps<typeof PopUpAnimation>['source'], { header, message, stay, leave }: QuestionTexts) =>
  (onLeave: () => void, onStay = goBack): PopUpParams => ({
    icon: <PopUpAnimation source={source} />,
    header: i18n.t(header),
    message: i18n.t(message),
    primaryBtnTitle: i18n.t(stay),
    primaryBtnOnClick: onStay,
    secondaryBtnTitle: i18n.t(leave),
    secondaryBtnOnClick: onLeave,
    secondaryBtnCommits: true,
    showCloseIcon: true,
  })
