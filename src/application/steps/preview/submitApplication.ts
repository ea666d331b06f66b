import { userInfoSelector } from '@/account/zolvaSlice'
import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { updateIdvToBackend, updateLoanToBackend } from '@/application/idv/idvSlice'
import { readApplication } from '@/application/saving/applicationForms'
import type { SaveRequest } from '@/application/saving/types'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { toCustomerId } from '@/core/helpers/formats'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { validateReferralCode } from '@/referral/mgm/mgmSlice'
import { showErrorDialog } from '@/shared/flow/sessionDialogs'
import { isKnownApplicant } from '../expense/submitExpenses'
import { askWhichCode, dropReferralCode } from '../promotions/askWhichCode'

type Sending = Pick<SaveRequest, 'stepName' | 'checkCustomerType'> & { onSent: () => void; onFailed: () => void }

/** Sends the whole application. One of the two is told, whatever happens; the applicant has read why it failed. */
export function sendApplication({ onSent, onFailed, ...sending }: Sending) {
  const state = store.getState()
  const isAccountHolder = isAccountHolderSelector(state)
  const request: SaveRequest = {
    ...readApplication(),
    formStatus: 'complete',
    zolva: isAccountHolder && (userInfoSelector(state) ?? false),
    ...sending,
    successCallback({ referenceNumber }) {
      if (referenceNumber) return onSent()
      onFailed()
      showErrorDialog({ serverError: true })
    },
    failureCallback: onFailed,
  }
  store.dispatch(isAccountHolder ? updateLoanToBackend(request) : updateIdvToBackend(request))
}

type Outcome = 'sent' | 'failed'

/** So long the button shows that it works, however soon it has come to nothing. */
const FAILURE_IN_MS = 1500

/** Sends what the preview shows. Of a promo code and a friend's code only one can go with it, and the friend's is checked. */
export function submitApplication(tell: (outcome: Outcome) => void) {
  void handleEventLogger(FIREBASE_EVENT.button.swa.preview)
  const fail = () => void setTimeout(() => tell('failed'), FAILURE_IN_MS)
  const send = () =>
    sendApplication({
      stepName: ROUTES.Preview,
      checkCustomerType: true,
      onSent: () => tell('sent'),
      onFailed: fail,
    })

  const { promotionsValues, mgmValues, hkidValues } = readApplication()
  // A friend can't bring the lender somebody whom it knows.
  const referralCode = isKnownApplicant(store.getState()) ? undefined : mgmValues?.referralCode
  if (!referralCode) return send()
  if (promotionsValues?.promoCode) {
    fail()
    return askWhichCode()
  }
  store.dispatch(
    validateReferralCode({
      referralCode,
      customerId: toCustomerId(hkidValues?.hkid),
      successCallback: send,
      failureCallback(reason) {
        fail()
        if (reason === 'refused') tellInvalidCode()
      },
    }),
  )
}

const tellInvalidCode = () =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('mgm:invalid_popup.title'),
    message: i18n.t('mgm:invalid_popup.desc'),
    primaryBtnTitle: i18n.t('mgm:invalid_popup.primary_btn_label'),
    primaryBtnOnClick: dropReferralCode,
    secondaryBtnTitle: i18n.t('mgm:invalid_popup.secondary_btn_label'),
    secondaryBtnOnClick() {
      goBack()
      navigate(ROUTES.EditMGM)
    },
  })
