import { useRoute } from '@react-navigation/native'
import { localNumber } from '@/core/helpers/formats'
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
import { useOtpEntry, verdictOf } from './useOtpEntry'
import { useSentCode } from './useSentCode'

type Params = Pick<HeaderParams, 'allowBack' | 'onPressRightBtn'> & {
  usage: OtpUsage
  /** Leads on after a good code. Until it does, the page stays. */
  whenOtpVerified: (reply: OtpVerification) => void | Promise<void>
  /** Hides the first four digits of the number. */
  mask?: boolean
  progresses: FlowSteps
}

declare module '@/core/navigation' {
  interface RouteParams {
    GenericOtp: Params
  }
}

const masked = (mobile: string) => (mobile.length > 4 ? `****${mobile.slice(4)}` : mobile)

/**
 * Where another code goes. The first may have gone to a nonce: the number that came back in its place needs no usage. If the
 * lender hides a part of that, only the nonce is of use.
 */
function nextReceiver({ countryCode, mobileNo, requestedNumber }: OtpState, usage: OtpUsage) {
  if (requestedNumber?.countryCode) return { ...requestedNumber, usage: '' as const }
  const number = localNumber(mobileNo, countryCode)
  return /^\d+$/.test(number) ? { mobileNo: number, usage: '' as const } : { ...requestedNumber, usage }
}

/** A page for a one-time password that any flow can borrow. It hands the answer back. */
export function VerificationCodeV2() {
  const t = useTexts('mobileVerification')
  const { usage = '', whenOtpVerified, mask, progresses = {} } = useRoute().params as Params
  const { sent, followNewCode } = useSentCode(otp2Selector)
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
          failCallback: failure => answer(verdictOf(failure)),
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
          ...nextReceiver(sent, usage),
          nextPage: ROUTES.GenericOtp,
          successCallback() {
            followNewCode()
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
      mobile={mask ? masked(localNumber(mobileNo, countryCode)) : mobileNo}
      footer={
        <FormProgressFooter progresses={progresses} onPress={entry.submit} showHint hintValue={t('remark_message')} />
      }
    />
  )
}
