import { commitAsCustomer, type Send } from '@/account/askAsCustomer'
import { callCs } from '@/account/callCs'
import { showAlert } from '@/core/alerts'
import { goBack } from '@/core/navigation'

/**
 * Sends what an officer looks at later. The app can't show whether it has arrived, but the hotline knows. The form stays with
 * its papers: whoever hears that nothing has come in sends it from there.
 */
export const commitRequest = <Data>(send: Send<Data>) => commitAsCustomer(send, { showUnsure: tellUnsure })

const tellUnsure = () =>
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
