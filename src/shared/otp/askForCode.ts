import { replaceIfOpen, type RouteParams } from '@/core/navigation'
import { otpRequestReducer } from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'

/** Sends a code to the number that the nonce stands for, and asks for it in place of the form that brought the nonce. */
export const askForCode = (form: RouteName, nonce: string, page: RouteParams['GenericOtp']) =>
  store.dispatch(
    otpRequestReducer({
      mobileNo: nonce,
      countryCode: '',
      usage: page.usage,
      nextPage: '',
      successCallback: () => replaceIfOpen(form, ROUTES.GenericOtp, page),
    }),
  )
