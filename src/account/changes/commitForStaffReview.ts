import { commitAsCustomer, type Send } from '@/account/askAsCustomer'
import { callCs } from '@/account/callCs'
import { showAlert } from '@/core/alerts'
import { goBack } from '@/core/navigation'

/**
 * Sends a request that the lender's staff check later.
 * If the answer gets lost, the app can't find out whether the request has arrived, but the hotline can. The form and
 * its documents stay. If nothing has arrived, the customer sends them again.
 */
export const commitForStaffReview = <Data>(send: Send<Data>) => commitAsCustomer(send, { showUnsure })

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
