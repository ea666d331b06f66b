import { lookAtAccount } from '@/account/accountHome'
import { commitAsCustomer, type Send } from '@/account/askAsCustomer'
import { callCs } from '@/account/callCs'
import { showAlert } from '@/core/alerts'

/** Sends what an officer looks at later. The app can't show whether it has arrived, but the hotline knows. */
export const commitRequest = <Data>(send: Send<Data>) => commitAsCustomer(send, { tellUnsure })

const tellUnsure = () =>
  showAlert(
    {
      header: 'common:UNSURE.TITLE',
      message: 'zolva:request_unsure',
      primaryBtnTitle: 'zolva:call_hotline',
      secondaryBtnTitle: 'zolva:back_to_home',
    },
    {
      showCloseIcon: false,
      primaryBtnOnClick: () => callCs(lookAtAccount),
      secondaryBtnOnClick: () => lookAtAccount(),
    },
  )
