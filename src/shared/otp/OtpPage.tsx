import {
  StackActions,
  useNavigation,
  useRoute,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native'
import { trackCurrentScreen } from '@/core/navigation'
import { otp2Selector, otpRequestReducer, otpVerifyReducer, type OtpVerification } from '@/core/otpSlice'
import { formatPhone, toLocalNumber } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { useTexts, type TextKey } from '@/i18n/translator'
import { OtpContainer } from './OtpContainer'
import { OtpFooter } from './OtpFooter'
import { useOtpEntry, getOtpVerdict } from './useOtpEntry'
import { useSentOtp } from './useSentOtp'

type Params = {
  /** Called after a correct one-time password. The next screen then doesn't open by itself. */
  verifySuccessCallback?: (reply: OtpVerification) => void | Promise<void>
  maskPhone?: boolean
}

declare module '@/core/navigation' {
  interface RouteParams {
    OtpPage: Params | undefined
    LoanOfferOTP: Params | undefined
    VerificationToLoanConfirmation: Params | undefined
    LoanConfirmationOTP: Params | undefined
  }
}

const NEXT_STEPS: { [page in RouteName | '']?: TextKey } = {
  [ROUTES.ReceiveLoanOffer]: 'common:loan_offer',
  [ROUTES.LoanSummary]: 'common:loan_information_summary',
  [ROUTES.LoanConfirmationDetail]: 'common:loan_information_summary',
  [ROUTES.SubmissionUploadPage]: 'documentSubmission:title_document_submission',
}

/**
 * Shows the screen for the one-time password that was requested last. The store knows its receiver, and the screen that
 * opens after it.
 */
export function OtpPage() {
  const t = useTexts()
  const { verifySuccessCallback, maskPhone }: Params = useRoute().params ?? {}
  const { dispatch, getState } = useNavigation<NavigationProp<ParamListBase>>()
  const { sent, refreshSent } = useSentOtp(otp2Selector)
  const { prefix, countryCode, mobileNo, requestedNumber, usage, nextPage } = sent
  const receiver = { countryCode, mobileNo, requestedNumber, usage }

  const entry = useOtpEntry({
    verify(password, answer) {
      const isHere = trackCurrentScreen()
      store.dispatch(
        otpVerifyReducer({
          ...receiver,
          prefix,
          password,
          failCallback: failure => answer(getOtpVerdict(failure)),
          successCallback(reply) {
            answer('good')
            if (!isHere()) return
            if (verifySuccessCallback) return verifySuccessCallback(reply)
            // With a target, this replaces the screen itself. Otherwise it would replace the route on top, which may be
            // an alert.
            if (nextPage) dispatch({ ...StackActions.replace(nextPage), target: getState().key })
          },
        }),
      )
    },
    resend: answer =>
      store.dispatch(
        otpRequestReducer({
          ...receiver,
          ...requestedNumber,
          nextPage,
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
      mobile={formatPhone(toLocalNumber(mobileNo, countryCode), countryCode, maskPhone)}
      footer={
        <OtpFooter
          onPress={entry.submit}
          enabled={entry.isComplete}
          stepLabel={t(NEXT_STEPS[nextPage] ?? 'common:loan_information')}
        />
      }
    />
  )
}
