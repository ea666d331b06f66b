import { exchangeRetakeIdvToken } from '@/application/idvSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STL_STAGE_MAPPING, type StlStage } from '@/core/tables/stages'
import { i18n, textKey } from '@/i18n/translator'
import type { StageReport } from '@/offer/online/types'
import { device } from '@/platform/device'
import { getReferralCodeRequest } from '@/core/mgmSlice'
import { showAlert } from '@/core/alerts'
import { restartIdentityCheck } from '@/shared/flow/beginApplication'
import { LoanStatusIcon } from './LoanStatusIcon'
import { LoanStatusPopUpContent } from './LoanStatusPopUpContent'
import { openLoan, toStlApplication } from './openLoan'
import { resetLoanStatusFn } from './resetLoanStatusFn'

type StageReaction = Partial<StageReport> & {
  stage: StlStage
  /** Ends the flow that the customer is in. `handleLoanStage` explains when it is called. */
  leave?: () => void
  /**
   * Continues another application than the reported one. The popup then has a button for it, unless the reported one
   * was cancelled or rejected. Needed on a phone that several people share.
   */
  continueOther?: () => void
}

/**
 * Shows the stage of an application, usually in a popup with a button to the next step, such as the loan offer. If the
 * application was sent from this phone and has ended, also removes it from the phone. If that application ended with a
 * loan, opens the referral programme instead of the popup.
 * - `silent`: the app has requested the stage by itself. Then a popup appears only if `triggerPopUp` is true, or if the
 *   application was cancelled or rejected.
 * - `leave`: ends the flow that the customer is in. Called by the popup's button if there is no next step.
 * - `continueOther`: continues another application. Most popups then have a button for it.
 */
export function handleLoanStage({ stage, silent, triggerPopUp, leave, continueOther, ...report }: StageReaction) {
  const { referenceNumber, nonce, loanAccountNo, customerId, contactDetail, sent } = report
  const showPopup = (popUp?: Omit<StatusPopUp, 'stage'>) => {
    if (triggerPopUp || !silent) showStatusPopup({ stage, leave, continueOther, ...popUp })
  }
  switch (stage) {
    case 'LOAN_PROCESSING_STAGE':
    case 'LOAN_WAIT_FOR_DB_STAGE':
      return showPopup({ contactDetail })
    case 'LOAN_OFFER_STAGE':
      return showPopup({ onContinue: () => openOffer(sent) })
    case 'LOAN_CONFIRMATION_STAGE':
      return showPopup({
        onContinue: () => navigate(ROUTES.LoanOffer, { screen: ROUTES.STLLoanConfirmation, params: { loanAccountNo } }),
      })
    case 'RETAKE_IDV_STAGE':
      if (!referenceNumber || !nonce) return
      if (device.isTablet && !silent) return showTabletAlert(leave)
      return requestRetakePermission({ referenceNo: referenceNumber, token: nonce }, showPopup)
    case 'LOAN_COMPLETED_STAGE':
      if (!sent) return showPopup()
      if (customerId) store.dispatch(getReferralCodeRequest({ customerId, isSTL: true }))
      navigate(ROUTES.MGMProgram, { fromStl: true })
      // The referral code stays, because the referral programme shows it.
      return void resetLoanStatusFn(false).catch(captureErrorWithExtraData)
    case 'LOAN_CANCELLED_STAGE':
    case 'LOAN_REJECTED_STAGE':
      showStatusPopup({ stage, leave })
      // The phone may have stored another application, which continues.
      if (sent) resetLoanStatusFn().catch(captureErrorWithExtraData)
  }
}

/** Opens the loan offer. For the application that was sent from this phone, no login is needed. */
function openOffer(sent: StageReport['sent']) {
  if (!sent) return navigate(ROUTES.LoanOffer, { screen: ROUTES.LoginLoanOffer })
  navigate(ROUTES.LoanOffer, { screen: ROUTES.ReceiveLoanOffer })
  // Must follow the navigation, which may clear the flow's data.
  openLoan(toStlApplication(sent))
}

/**
 * Requests the lender's permission to repeat the identity check. Without it, the check would fail at its end. The
 * popup's button starts the check.
 */
function requestRetakePermission(
  application: { referenceNo: string; token: string },
  showPopup: (popUp: { onContinue: () => void }) => void,
) {
  const { referenceNo } = application
  const requestPermission = () => store.dispatch(exchangeRetakeIdvToken(application))
  requestPermission()
  showPopup({
    onContinue() {
      const { retakePermission } = store.getState().idv
      const isAllowed = retakePermission?.referenceNo === referenceNo
      restartIdentityCheck(isAllowed ? retakePermission : { referenceNo, token: '' })
      if (!isAllowed) requestPermission()
      navigate(ROUTES.TnC)
    },
  })
}

const showTabletAlert = (leave: StageReaction['leave']) =>
  showAlert(
    {
      header: 'common:tablet_idv_alert.title',
      message: 'common:tablet_idv_alert.message',
      primaryBtnTitle: 'common:tablet_idv_alert.exit_btn',
    },
    leave && { primaryBtnOnClick: leave, showCloseIcon: false },
  )

type StatusPopUp = Pick<StageReaction, 'stage' | 'continueOther'> & {
  contactDetail?: StageReport['contactDetail']
  /** Called when the customer presses the button, which also closes the popup. */
  onContinue?: () => void
  /**
   * Called by the button if there is no `onContinue`, to end the flow. The popup then has no close icon, so that the
   * customer can't stay in the flow.
   */
  leave?: () => void
}

function showStatusPopup({ stage, contactDetail, onContinue, leave, continueOther }: StatusPopUp) {
  const status = STL_STAGE_MAPPING[stage]
  const t = (ending: string) => i18n.t(textKey(`swa:status.${status}.popup.${ending}`))
  navigate(ROUTES.PopUp, {
    icon: <LoanStatusIcon status={status} />,
    header: t(contactDetail?.officerContact ? 'title_follower' : 'title'),
    content: () => <LoanStatusPopUpContent status={status} statusDetail={contactDetail} />,
    primaryBtnTitle: t('primary_btn_label'),
    primaryBtnOnClick() {
      goBack()
      ;(onContinue ?? leave)?.()
    },
    primaryBtnCommits: true,
    ...(continueOther && {
      secondaryBtnTitle: i18n.t('swa:status.resume.button_label'),
      secondaryBtnOnClick() {
        goBack()
        continueOther()
      },
    }),
    showCloseIcon: !!onContinue || !leave,
  })
}
