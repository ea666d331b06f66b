import { replaceIfOpen, type RouteParams } from '@/core/navigation'
import { otpRequestReducer } from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'

/**
 * Sends a one-time password to the phone number that `nonce` stands for. After that, replaces the screen `form` with
 * the one to enter the password. `params` are the parameters of that screen.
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
