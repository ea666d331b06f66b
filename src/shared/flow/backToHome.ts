import {
  CommonActions,
  StackActions,
  useNavigation,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native'
import type { Dispatch } from '@reduxjs/toolkit'
import { resetOtp } from '@/account/otp/otpSlice'
import { resetDirtyArray } from '@/application/customer/customerSlice'
import { resetIdvState } from '@/application/idv/idvSlice'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { formStore, RESET_FORM } from '@/forms/formStore'
import { useTexts } from '@/i18n/translator'
import { resetLoanApplication } from '@/offer/confirmation/loanConfirmationSlice'
import { resetApplication } from '@/offer/loanOffer/stlSlice'
import { resetReferralCode } from '@/referral/mgm/mgmSlice'

/** Forgets the loan application. The referral code, the account and the language stay. */
export function backToHomeResetState(dispatch: Dispatch) {
  formStore.dispatch({ type: RESET_FORM })
  dispatch(resetIdvState())
  dispatch(resetApplication())
  dispatch(resetLoanApplication())
  dispatch(resetOtp())
}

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

/** Ends a flow on the home screen. Nothing of it stays. */
export function backToHomeScreen(navigation: Navigation) {
  formStore.dispatch({ type: RESET_FORM })
  resetToHome(navigation)
  store.dispatch(resetIdvState())
  store.dispatch(resetApplication())
  store.dispatch(resetLoanApplication())
  store.dispatch(resetOtp())
  store.dispatch(resetReferralCode())
  store.dispatch(resetDirtyArray())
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
        backToHomeResetState(store.dispatch)
      },
      showCloseIcon: true,
    })
}
