import { useRoute } from '@react-navigation/native'
import { getOtpRequest, otpSelector, otpVerifyStatusSelector, verifyOtpRequest } from '@/core/otpSlice'
import { formatPhone } from '@/core/helpers/formats'
import { sha256Digest } from '@/core/helpers/hash'
import { store } from '@/core/store'
import type { RouteName } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { OtpContainer } from './OtpContainer'
import { OtpFooter } from './OtpFooter'
import { useOtpEntry } from './useOtpEntry'
import { useSentOtp } from './useSentOtp'

type Params = {
  /** 'STL' for a forgotten password, and empty for a registration. */
  usage: 'STL' | ''
  /** The screen that opens after a correct one-time password. */
  nextRoute: RouteName
  /**
   * Called before the next screen opens, to store the data that it needs. While this screen was open, another person
   * may have requested a one-time password on this phone.
   */
  beforeNext?: () => void
  hkid?: string
  dob?: string
  /** The phone number that receives a new one-time password, if it isn't the same as before. */
  mobile?: string
  countryCode?: string
  showStepLabel?: boolean
}

declare module '@/core/navigation' {
  interface RouteParams {
    'OTP Verification': Params
    ZolvaRegistrationOTP: Params
  }
}

/**
 * Shows the screen for the one-time password of a registration or a forgotten password. These use the older gateway
 * interface.
 */
export function VerificationCode() {
  const t = useTexts()
  const params = useRoute().params as Params
  const { usage, nextRoute, beforeNext, hkid = '', dob = '', countryCode = '852', showStepLabel = true } = params
  const { sent, refreshSent } = useSentOtp(otpSelector)
  const { mobile, otpPrefix } = sent

  const entry = useOtpEntry({
    verify: (otp, answer) =>
      store.dispatch(
        verifyOtpRequest({
          otpResponse: {
            secret: sha256Digest(hkid + mobile + dob),
            customerId: hkid,
            otpPrefix,
            otp,
            mobileNo: mobile,
          },
          usage,
          linkPath: nextRoute,
          beforeNext,
          successCallback: () => answer('good'),
          // Without a verdict of the lender, the request has failed, and an alert has been shown.
          failCallback: () => answer(otpVerifyStatusSelector(store.getState()) === false ? 'wrong' : 'alertShown'),
        }),
      ),
    resend: answer =>
      store.dispatch(
        getOtpRequest({
          mobile: params.mobile ?? mobile,
          countryCode,
          resend: true,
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
      testID="test__VerificationCode"
      entry={entry}
      prefix={otpPrefix}
      mobile={formatPhone(mobile, '')}
      footer={
        <OtpFooter
          onPress={entry.submit}
          enabled={entry.isComplete}
          showProgress={showStepLabel}
          stepLabel={showStepLabel ? t('loan_information') : undefined}
        />
      }
    />
  )
}
