import { askForCode } from '@/shared/otp/askForCode'
import type { LoginPayload } from '@/account/types'
import { zolvaLogin } from '@/account/zolvaSlice'
import { changeLoading2 } from '@/core/appSlice'
import { closeScreen, goBack, navigate, type RouteParams } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { deviceBindingPersonalInfoVerification } from './deviceBindingSlice'
import { deviceBindingInfoMismatchPopup, serverErrorPopup } from './popUps'

type Owner = { custId: string; dob: string }
type CodePage = Pick<RouteParams['GenericOtp'], 'progresses' | 'onPressRightBtn'>

/** Frees an account from the device that it is bound to, and repeats the login that was refused because of it. */
export function unbindDevice(login: LoginPayload | undefined, owner: Owner, codePage: CodePage) {
  const account = { username: login?.username, passkey: login?.passkey, ...owner }
  const hold = (isHeld: boolean) => store.dispatch(changeLoading2(isHeld))
  const fail = () => {
    hold(false)
    closeScreen(ROUTES.GenericOtp)
    serverErrorPopup(navigate, { primaryClicked: goBack })
  }

  hold(true)
  store.dispatch(
    deviceBindingPersonalInfoVerification({
      ...account,
      nonce: '',
      whenSuccess: ({ nonce = '' } = {}) =>
        askForCode(nonce, { ...codePage, usage: 'DEVICE_UNBINDING', mask: true, whenOtpVerified: finish }),
      whenFailed() {
        hold(false)
        deviceBindingInfoMismatchPopup(navigate, { primaryClicked: goBack })
      },
    }),
  )

  function finish({ nonce = '' }: { nonce?: string }) {
    hold(true)
    store.dispatch(
      deviceBindingPersonalInfoVerification({
        ...account,
        nonce,
        whenSuccess(data) {
          if (data?.nonce) return fail()
          hold(false)
          closeScreen(ROUTES.GenericOtp)
          if (login) store.dispatch(zolvaLogin(login))
        },
        whenFailed: fail,
      }),
    )
  }
}
