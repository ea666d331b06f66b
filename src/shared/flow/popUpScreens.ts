import { ROUTES } from '@/core/tables/routes'
import { pickerPopUps } from '@/forms/pickers/popUpRoutes'
import { AlertPopUp } from '@/ui/popups/AlertPopUp'
import { PopUp } from '@/ui/popups/PopUp'
import { popUp, type Screen } from '@/ui/stack/ScreenStack'

/** The popup routes that every stack needs. */
export const popUpScreens: Screen[] = [
  ...pickerPopUps,
  { name: ROUTES.PopUp, getComponent: () => PopUp, ...popUp },
  { name: ROUTES.AlertPopUp, getComponent: () => AlertPopUp, ...popUp },
]
