import type { ComponentProps } from 'react'
import { goBack, navigate, type PopUpParams } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n, type TextKey, type TextValues } from '@/i18n/translator'
import { PopUpAnimation } from '@/ui/popups/PopUpAnimation'

type Notice = {
  header?: TextKey
  message: TextKey
  /** Fill the places in the message. */
  values?: TextValues
  button?: TextKey
  onClose?: () => void
}

/** Something to know, with one button that closes it. */
export function showNotice({ header, message, values, button = 'common:confirm', onClose }: Notice) {
  navigate(ROUTES.PopUp, {
    header: header && i18n.t(header),
    message: i18n.t(message, values),
    primaryBtnTitle: i18n.t(button),
    primaryBtnOnClick() {
      goBack()
      onClose?.()
    },
    // News that came unasked can't be read again, and what follows must follow however it is closed.
    primaryBtnCommits: !!onClose,
    showCloseIcon: !onClose,
  })
}

type Question = { header: TextKey; message: TextKey; stay: TextKey; leave: TextKey }

/** A question with a moving picture. Made anew for each popup, in the language of the moment. */
export const pictureQuestion =
  (source: ComponentProps<typeof PopUpAnimation>['source'], { header, message, stay, leave }: Question) =>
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
