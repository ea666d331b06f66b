import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'

const said = new Map<string, string>()

/** Home is told only a mark: anybody can write a link, and must not speak in the lender's name. */
export function markFor(message: string) {
  const mark = String(said.size + 1)
  said.set(mark, message)
  return mark
}

export const messageOf = (mark: string) => said.get(mark)

/** What a link says on the home screen. A telephone number in it can't be dialled. */
export const showLinkMessage = (message: string) =>
  navigate(ROUTES.PopUp, {
    header: i18n.t('common:POP_UP.TABLET_WARNING_HEADER'),
    message,
    showCloseIcon: true,
    primaryBtnTitle: i18n.t('common:POP_UP.OK'),
    primaryBtnOnClick: goBack,
  })
