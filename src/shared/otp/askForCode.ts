import { replaceScreen, type RouteParams } from '@/core/navigation'
import { otpRequestReducer } from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

/** Sends a code to the number that the nonce stands for, and asks for it in place of the page that is open. */
export const askForCode = (nonce: string, page: RouteParams['GenericOtp']) =>
  store.dispatch(
    otpRequestReducer({
      mobileNo: nonce,
      countryCode: '',
      usage: page.usage,
      nextPage: '',
      successCallback: () => replaceScreen(ROUTES.GenericOtp, page),
    }),
  )
