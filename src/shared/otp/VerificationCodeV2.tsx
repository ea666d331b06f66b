import { useRoute } from '@react-navigation/native'
import { toLocalNumber } from '@/core/helpers/formats'
import { trackCurrentScreen } from '@/core/navigation'
import {
  otp2Selector,
  otpRequestReducer,
  otpVerifyReducer,
  type OtpState,
  type OtpUsage,
  type OtpVerification,
} from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { FormProgressFooter, type FlowSteps } from '@/forms/kit/FormProgressFooter'
import { useTexts } from '@/i18n/translator'
import type { HeaderParams } from '@/ui/frame/Header'
import { OtpContainer } from './OtpContainer'
import { useOtpEntry, getOtpVerdict } from './useOtpEntry'
import { useSentOtp } from './useSentOtp'

type Params = Pick<HeaderParams, 'allowBack' | 'onPressRightBtn'> & {
  usage: OtpUsage
  /** Called after a correct one-time password. It must open the next screen. This one stays open until then. */
  whenOtpVerified: (reply: OtpVerification) => void | Promise<void>
  /** Hides the first four digits of the phone number. */
  mask?: boolean
  progresses: FlowSteps
}

declare module '@/core/navigation' {
  interface RouteParams {
    GenericOtp: Params
  }
}

const maskMobile = (mobile: string) => (mobile.length > 4 ? `****${mobile.slice(4)}` : mobile)

/**
 * Returns the receiver of a new one-time password. The first one may have been requested with a nonce instead of a
 * phone number. The lender then answers with the number, which needs no `usage`. If a part of the number is masked, the
 * nonce is used again.
 */
function getResendReceiver({ countryCode, mobileNo, requestedNumber }: OtpState, usage: OtpUsage) {
  if (requestedNumber?.countryCode) return { ...requestedNumber, usage: '' as const }
  const number = toLocalNumber(mobileNo, countryCode)
  return /^\d+$/.test(number) ? { mobileNo: number, usage: '' as const } : { ...requestedNumber, usage }
}

/** Shows the screen for a one-time password that any flow can open. It passes the result to `whenOtpVerified`. */
export function VerificationCodeV2() {
  const t = useTexts('mobileVerification')
  const { usage = '', whenOtpVerified, mask, progresses = {} } = useRoute().params as Params
  const { sent, refreshSent } = useSentOtp(otp2Selector)
  const { prefix, countryCode, mobileNo, requestedNumber } = sent
  const receiver = { countryCode, mobileNo, requestedNumber }

  const entry = useOtpEntry({
    verify(password, answer) {
      const isHere = trackCurrentScreen()
      store.dispatch(
        otpVerifyReducer({
          ...receiver,
          prefix,
          password,
          usage,
          failCallback: failure => answer(getOtpVerdict(failure)),
          successCallback(reply) {
            answer('good')
            if (!isHere()) return
            return whenOtpVerified(reply)
          },
        }),
      )
    },
    resend: answer =>
      store.dispatch(
        otpRequestReducer({
          ...receiver,
          ...getResendReceiver(sent, usage),
          nextPage: ROUTES.GenericOtp,
          successCallback() {
            refreshSent()
            answer(true)
          },
          failCallback: () => answer(false),
        }),
      ),
  })
  return (
    <OtpContainer
      entry={entry}
      prefix={prefix}
      mobile={mask ? maskMobile(toLocalNumber(mobileNo, countryCode)) : mobileNo}
      footer={
        <FormProgressFooter progresses={progresses} onPress={entry.submit} showHint hintValue={t('remark_message')} />
      }
    />
  )
}
