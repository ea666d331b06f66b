import { commitAsCustomer, type SendWithToken } from '@/account/customerRequests'
import { callCs } from '@/account/callCs'
import { showAlert } from '@/core/alerts'
import { goBack } from '@/core/navigation'

/**
 * Sends a request that the lender's staff check later, such as a new address. Returns the lender's answer.
 * If no answer comes, the app can't find out whether the request has arrived, so an alert offers to call the hotline.
 * The customer's input stays in the form. If nothing has arrived, they can send it again.
 */
export const commitForStaffReview = <Data>(send: SendWithToken<Data>) => commitAsCustomer(send, { showUnsure })

const showUnsure = () =>
  showAlert(
    {
      header: 'common:UNSURE.TITLE',
      message: 'zolva:request_unsure',
      primaryBtnTitle: 'zolva:call_hotline',
      secondaryBtnTitle: 'zolva:ok_got_it',
    },
    {
      showCloseIcon: false,
      primaryBtnOnClick: () => callCs(goBack),
      secondaryBtnOnClick: goBack,
    },
  )
