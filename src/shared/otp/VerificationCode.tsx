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
import { useSentCode } from './useSentCode'

type Params = {
  /** STL: the forgotten password. */
  usage: 'STL' | ''
  /** Opened after a good code. */
  nextRoute: RouteName
  /** Lays ready what that page is about: while this one waited, somebody else may have asked for a code. */
  beforeNext?: () => void
  hkid?: string
  dob?: string
  /** Where a new code goes, unless to the same number. */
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

/** The one-time password of registration and of the forgotten password, which use the gateway's older interface. */
export function VerificationCode() {
  const t = useTexts()
  const params = useRoute().params as Params
  const { usage, nextRoute, beforeNext, hkid = '', dob = '', countryCode = '852', showStepLabel = true } = params
  const { sent, followNewCode } = useSentCode(otpSelector)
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
          // When the lender has given no verdict, the call has failed, and the customer knows.
          failCallback: () => answer(otpVerifyStatusSelector(store.getState()) === false ? 'wrong' : 'told'),
        }),
      ),
    resend: answer =>
      store.dispatch(
        getOtpRequest({
          mobile: params.mobile ?? mobile,
          countryCode,
          resend: true,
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
