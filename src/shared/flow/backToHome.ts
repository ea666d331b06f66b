import {
  CommonActions,
  StackActions,
  useNavigation,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native'
import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { clearDataAfter } from './clearDataAfter'

type Navigation = NavigationProp<ParamListBase>

/**
 * Replaces the top route of the `swa` stack with the home screen. That route may be a popup, or a whole nested stack
 * such as the loan offer. The screens below it stay.
 */
export const replaceWithHome = ({ dispatch }: Navigation) => dispatch(StackActions.replace(ROUTES.HomeScreen))

/**
 * Closes all screens of the main stack (`swa`) and opens the home screen. If the reset throws, replaces only the top
 * screen with the home screen.
 */
export function resetToHome(navigation: Navigation) {
  try {
    navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: ROUTES.HomeScreen }] }))
  } catch {
    replaceWithHome(navigation)
  }
}

/** Ends a completed flow: clears its data and opens the home screen. */
export function backToHomeScreen(navigation: Navigation) {
  clearDataAfter('finished')
  resetToHome(navigation)
}

/**
 * Returns a function that opens a popup, which asks the customer whether to give up an approved loan. If they confirm,
 * calls `goHome`, which must open the home screen. Then clears the data of the loan and of an unfinished application.
 */
export function useConfirmQuit(goHome: (navigation: Navigation) => void) {
  const t = useTexts('loanOffer')
  const navigation = useNavigation<Navigation>()
  return () =>
    navigate(ROUTES.PopUp, {
      header: t('confirm_quit_title'),
      message: t('confirm_quit_msg'),
      primaryBtnTitle: t('confirm_quit_no'),
      primaryBtnOnClick: goBack,
      secondaryBtnTitle: t('confirm_quit_yes'),
      secondaryBtnOnClick: () => {
        goHome(navigation)
        clearDataAfter('refused')
      },
      secondaryBtnCommits: true,
      showCloseIcon: true,
    })
}
