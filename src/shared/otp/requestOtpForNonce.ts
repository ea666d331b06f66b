import { replaceIfOpen, type RouteParams } from '@/core/navigation'
import { otpRequestReducer } from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'

/**
 * Requests a one-time password for the phone number that the lender knows by this `nonce`. Once it was sent, replaces
 * the screen `form`, if that is still open, with the screen to enter the password. `params` are the parameters of the
 * new screen. Shows an alert if the lender refuses or doesn't answer.
 */
export const requestOtpForNonce = (form: RouteName, nonce: string, params: RouteParams['GenericOtp']) =>
  store.dispatch(
    otpRequestReducer({
      mobileNo: nonce,
      countryCode: '',
      usage: params.usage,
      nextPage: '',
      successCallback: () => replaceIfOpen(form, ROUTES.GenericOtp, params),
    }),
  )
