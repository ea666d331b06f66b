import { fromHere, replaceScreen, type RouteParams } from '@/core/navigation'
import { otpRequestReducer } from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

/** Sends a code to the number that the nonce stands for, and asks for it in place of the page that is open. */
export function askForCode(nonce: string, page: RouteParams['GenericOtp']) {
  const isHere = fromHere()
  store.dispatch(
    otpRequestReducer({
      mobileNo: nonce,
      countryCode: '',
      usage: page.usage,
      nextPage: '',
      successCallback: () => isHere() && replaceScreen(ROUTES.GenericOtp, page),
    }),
  )
}
