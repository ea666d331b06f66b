import QuitAnimation from '@/assets/animations/QuitAnimation.json'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { createAnimatedQuestion } from '@/shared/notices/popUps'

/**
 * Returns a function that takes a handler, and returns the parameters of a popup that asks whether to quit. The handler
 * is called if the customer confirms.
 */
const quitPopUp = (texts: Parameters<typeof createAnimatedQuestion>[1]) => createAnimatedQuestion(QuitAnimation, texts)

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

/**
 * Returns the parameters of a popup that asks whether to quit an approved loan. If the customer confirms, logs an
 * analytics event and calls `quit`, which must close the popup.
 */
export const approvalQuitPopUp = (quit: () => void) =>
  documentQuitPopUp(() => {
    handleEventLogger(FIREBASE_EVENT.button.pal.quit)
    quit()
  })

export const offerQuitPopUp = quitPopUp({
  header: 'loanOffer:confirm_quit_title',
  message: 'loanOffer:confirm_quit_msg',
  stay: 'loanOffer:confirm_quit_no',
  leave: 'loanOffer:confirm_quit_yes',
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
