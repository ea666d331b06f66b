import QuitAnimation from '@/assets/animations/QuitAnimation.json'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { goBack, type PopUpParams } from '@/core/navigation'
import { i18n, type TextKey } from '@/i18n/translator'
import { PopUpAnimation } from '@/ui/popups/PopUpAnimation'

type Texts = { header: TextKey; message: TextKey; stay: TextKey; leave: TextKey }

/** Asks whether the user really wants to leave. Made anew for each popup, in the language of the moment. */
const quitPopUp =
  ({ header, message, stay, leave }: Texts) =>
  (quit: () => void): PopUpParams => ({
    icon: <PopUpAnimation source={QuitAnimation} />,
    header: i18n.t(header),
    message: i18n.t(message),
    primaryBtnTitle: i18n.t(stay),
    primaryBtnOnClick: goBack,
    secondaryBtnTitle: i18n.t(leave),
    secondaryBtnOnClick: quit,
    showCloseIcon: true,
  })

export const swaQuitPopUp = quitPopUp({
  header: 'swa:confirm_quit_title',
  message: 'swa:confirm_quit_msg',
  stay: 'swa:confirm_quit_no',
  leave: 'swa:confirm_quit_yes',
})

export const documentQuitPopUp = quitPopUp({
  header: 'approvalLoan:confirm_quit_title',
  message: 'approvalLoan:confirm_quit_msg',
  stay: 'approvalLoan:confirm_quit_no',
  leave: 'approvalLoan:confirm_quit_yes',
})

export const approvalQuitPopUp = (quit: () => void) =>
  documentQuitPopUp(() => {
    handleEventLogger(FIREBASE_EVENT.button.pal.quit)
    quit()
  })

export const documentLinkQuitPopUp = quitPopUp({
  header: 'documentSubmission:title_popup_leave_confirmation',
  message: 'documentSubmission:message_popup_leave_confirmation',
  stay: 'swa:confirm_quit_no',
  leave: 'swa:confirm_quit_yes',
})

export const fundTransferQuitPopUp = quitPopUp({
  header: 'fundTransfer:fund_transfer_quit_message',
  message: 'fundTransfer:fund_transfer_quit_message_confirmation',
  stay: 'fundTransfer:fund_transfer_quit_cancel_button',
  leave: 'fundTransfer:fund_transfer_quit_confirm_button',
})

export const creditLimitQuitPopUp = quitPopUp({
  header: 'fundTransfer:fund_transfer_quit_message',
  message: 'increaseCreditLimit:close_to_ask_field',
  stay: 'increaseCreditLimit:close_no_field',
  leave: 'increaseCreditLimit:close_yes_field',
})

export const repaymentQuitPopUp = quitPopUp({
  header: 'swa:repayment_quite_title',
  message: 'swa:repayment_quite_desc',
  stay: 'swa:repayment_confirm_no',
  leave: 'swa:repayment_confirm_yes',
})
