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
import { forget } from './forget'

type Navigation = NavigationProp<ParamListBase>

/** The home screen takes the place of the current one; those under it stay. */
export const replaceByHome = ({ dispatch }: Navigation) => dispatch(StackActions.replace(ROUTES.HomeScreen))

/** The home screen is the only one left. */
export function resetToHome(navigation: Navigation) {
  try {
    navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: ROUTES.HomeScreen }] }))
  } catch {
    replaceByHome(navigation)
  }
}

/** Ends a flow on the home screen, which never sees the forms of it. */
export function backToHomeScreen(navigation: Navigation) {
  forget('finished')
  resetToHome(navigation)
}

/** Asks whether the customer wants to give up the approved loan. */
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
        forget('refused')
      },
      secondaryBtnCommits: true,
      showCloseIcon: true,
    })
}
