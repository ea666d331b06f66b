import { userInfoSelector } from '@/account/zolvaSlice'
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { updateIdvToBackend, updateLoanToBackend } from '@/application/idvSlice'
import { readApplicationForms } from '@/application/saving/applicationForms'
import type { SaveRequest } from '@/application/saving/types'
import { showAlert } from '@/core/alerts'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { toCustomerId } from '@/core/helpers/formats'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { validateReferralCode, validateReferralCodeSelector } from '@/core/mgmSlice'
import { REFERRAL_REFUSALS } from '@/core/tables/resultCodes'
import { isKnownToLenderSelector } from '../expense/submitExpenses'
import { askPromoOrReferralCode, removeReferralCode } from '../promotions/askPromoOrReferralCode'
import { saveStep } from '../saveStep'

type Submission = Pick<SaveRequest, 'stepName' | 'checkCustomerType'> & { onSent: () => void; onFailed: () => void }

/**
 * Submits the whole application to the lender. Then calls either `onSent` or `onFailed`. An alert shows why it has
 * failed, unless another submission is running or the applicant has left.
 */
export function sendCompleteApplication({ onSent, onFailed, ...sending }: Submission) {
  const state = store.getState()
  const isAccountHolder = isApplicantLoggedInSelector(state)
  const request: SaveRequest = {
    ...readApplicationForms(),
    formStatus: 'complete',
    zolva: isAccountHolder && (userInfoSelector(state) ?? false),
    ...sending,
    successCallback: onSent,
    failureCallback: onFailed,
  }
  store.dispatch(isAccountHolder ? updateLoanToBackend(request) : updateIdvToBackend(request))
}

type Outcome = 'sent' | 'failed'

/**
 * In milliseconds. Delays the result of a failure, so that the button's animation is visible even if it comes at once.
 */
const FAILURE_DELAY_MS = 1500

/**
 * Submits the application from the preview. Then calls `onOutcome` with `sent` or `failed`.
 *
 * If a new customer's application has a friend's referral code:
 * - Without a promotion code, first checks the referral code. Submits the application only if the lender accepts it.
 * - With a promotion code, submits nothing. An alert asks which code to remove, and the outcome is `failed`.
 */
export function submitApplication(onOutcome: (outcome: Outcome) => void) {
  void handleEventLogger(FIREBASE_EVENT.button.swa.preview)
  const reportFailure = () => void setTimeout(() => onOutcome('failed'), FAILURE_DELAY_MS)
  const send = () =>
    sendCompleteApplication({
      stepName: ROUTES.Preview,
      checkCustomerType: true,
      onSent: () => onOutcome('sent'),
      onFailed: reportFailure,
    })

  const { promotionsValues, mgmValues, hkidValues } = readApplicationForms()
  // The lender accepts no referral code from customers whom it knows.
  const referralCode = isKnownToLenderSelector(store.getState()) ? undefined : mgmValues?.referralCode
  if (!referralCode) return send()
  if (promotionsValues?.promoCode) {
    reportFailure()
    return askPromoOrReferralCode(saveChoice)
  }
  store.dispatch(
    validateReferralCode({
      referralCode,
      customerId: toCustomerId(hkidValues?.hkid),
      successCallback: send,
      failureCallback(reason) {
        reportFailure()
        if (reason === 'refused') showInvalidCode()
      },
    }),
  )
}

/** Saves which code was removed. Otherwise both would be back when the application is resumed. */
const saveChoice = () => saveStep({ stepName: ROUTES.Preview, values: {} })

const showInvalidCode = () =>
  showAlert(
    {
      header: 'mgm:invalid_popup.title',
      message:
        validateReferralCodeSelector(store.getState()).validateMsg === REFERRAL_REFUSALS.SAME_PERSON
          ? 'mgm:invalid_popup.desc'
          : 'mgm:failure.1101',
      primaryBtnTitle: 'mgm:invalid_popup.primary_btn_label',
      secondaryBtnTitle: 'mgm:invalid_popup.secondary_btn_label',
    },
    {
      primaryBtnOnClick: removeReferralCode,
      primaryBtnCommits: true,
      secondaryBtnOnClick() {
        goBack()
        navigate(ROUTES.EditMGM)
      },
    },
  )
