import { changeLoading2 } from '@/core/appSlice'
import { replace, type RouteParams } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { otpRequestReducer } from '@/core/otpSlice'

/**
 * Sends a code to the number that the nonce stands for, and asks for it in place of the page that is open. Takes away the
 * overlay that whoever calls it has raised.
 */
export function askForCode(nonce: string, page: RouteParams['GenericOtp']) {
  const release = () => store.dispatch(changeLoading2(false))
  store.dispatch(
    otpRequestReducer({
      mobileNo: nonce,
      countryCode: '',
      usage: page.usage,
      nextPage: '',
      successCallback() {
        replace(ROUTES.GenericOtp, page)
        release()
      },
      failCallback: release,
    }),
  )
}
