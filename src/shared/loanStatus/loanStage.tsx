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
import { beginIdentityCheckAnew } from '@/shared/flow/beginApplication'
import { LoanStatusIcon } from './LoanStatusIcon'
import { LoanStatusPopUpContent } from './LoanStatusPopUpContent'
import { openLoan, ownApplication } from './openLoan'
import { resetLoanStatusFn } from './resetLoanStatusFn'

type News = Partial<StageReport> & {
  stage: StlStage
  /** Ends the flow that the customer is in, when the stage leads nowhere else. */
  leave?: () => void
  /** On a phone that several share: the customer has come for another application. */
  goOnWithOther?: () => void
}

/** Tells the customer what the stage means, and leads on from there. */
export function handleLoanStage({ stage, silent, triggerPopUp, leave, goOnWithOther, ...report }: News) {
  const { referenceNumber, nonce, loanAccountNo, customerId, contactDetail, sent } = report
  const tell = (popUp?: Omit<StatusPopUp, 'stage'>) => {
    if (triggerPopUp || !silent) showStatusPopup({ stage, leave, goOnWithOther, ...popUp })
  }
  switch (stage) {
    case 'LOAN_PROCESSING_STAGE':
    case 'LOAN_WAIT_FOR_DB_STAGE':
      return tell({ contactDetail })
    case 'LOAN_OFFER_STAGE':
      return tell({ goOn: () => openOffer(sent) })
    case 'LOAN_CONFIRMATION_STAGE':
      return tell({
        goOn: () => navigate(ROUTES.LoanOffer, { screen: ROUTES.STLLoanConfirmation, params: { loanAccountNo } }),
      })
    case 'RETAKE_IDV_STAGE':
      if (!referenceNumber || !nonce) return
      if (device.isTablet && !silent) return refuseTablet()
      return askForRetake({ referenceNo: referenceNumber, token: nonce }, tell)
    case 'LOAN_COMPLETED_STAGE':
      if (!sent) return tell()
      if (customerId) store.dispatch(getReferralCodeRequest({ customerId, isSTL: true }))
      navigate(ROUTES.MGMProgram, { fromStl: true })
      // The code for friends stays, because the programme shows it.
      return void resetLoanStatusFn(false).catch(captureErrorWithExtraData)
    case 'LOAN_CANCELLED_STAGE':
    case 'LOAN_REJECTED_STAGE':
      showStatusPopup({ stage, leave })
      // The phone may know of another application, which goes on.
      if (sent) resetLoanStatusFn().catch(captureErrorWithExtraData)
  }
}

/** What this phone knows of its application stands in for a login. */
function openOffer(sent: StageReport['sent']) {
  if (!sent) return navigate(ROUTES.LoanOffer, { screen: ROUTES.LoginLoanOffer })
  navigate(ROUTES.LoanOffer, { screen: ROUTES.ReceiveLoanOffer })
  // Not before: whoever comes into a flow finds nothing in it.
  openLoan(ownApplication(sent))
}

/** Gets the lender's permission for the identity check, which would fail at its end without it. The customer begins it. */
function askForRetake(
  application: { referenceNo: string; token: string },
  tell: (popUp: { goOn: () => void }) => void,
) {
  const { referenceNo } = application
  const askPermission = () => store.dispatch(exchangeRetakeIdvToken(application))
  askPermission()
  tell({
    goOn() {
      const { retakePermission } = store.getState().idv
      const isAllowed = retakePermission?.referenceNo === referenceNo
      beginIdentityCheckAnew(isAllowed ? retakePermission : { referenceNo, token: '' })
      if (!isAllowed) askPermission()
      navigate(ROUTES.TnC)
    },
  })
}

const refuseTablet = () =>
  showAlert({
    header: 'common:tablet_idv_alert.title',
    message: 'common:tablet_idv_alert.message',
    primaryBtnTitle: 'common:tablet_idv_alert.exit_btn',
  })

type StatusPopUp = Pick<News, 'stage' | 'goOnWithOther'> & {
  contactDetail?: StageReport['contactDetail']
  /** Where the button leads. Without it the button only closes the popup. */
  goOn?: () => void
  /** In its place, for a flow that has come to its end: then the button is the only way on. */
  leave?: () => void
}

function showStatusPopup({ stage, contactDetail, goOn, leave, goOnWithOther }: StatusPopUp) {
  const status = STL_STAGE_MAPPING[stage]
  const t = (ending: string) => i18n.t(textKey(`swa:status.${status}.popup.${ending}`))
  navigate(ROUTES.PopUp, {
    icon: <LoanStatusIcon status={status} />,
    header: t(contactDetail?.officerContact ? 'title_follower' : 'title'),
    content: () => <LoanStatusPopUpContent status={status} statusDetail={contactDetail} />,
    primaryBtnTitle: t('primary_btn_label'),
    primaryBtnOnClick() {
      goBack()
      ;(goOn ?? leave)?.()
    },
    primaryBtnCommits: true,
    ...(goOnWithOther && {
      secondaryBtnTitle: i18n.t('swa:status.resume.button_label'),
      secondaryBtnOnClick() {
        goBack()
        goOnWithOther()
      },
    }),
    showCloseIcon: !!goOn || !leave,
  })
}
