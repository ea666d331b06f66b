import { verifyForgetUsername } from '@/account/zolvaSlice'
import { toCustomerId } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { FORGOTUSERNAME_FROM } from '@/core/tables/formNames'
import { CaptchaForm } from '@/forms/kit/CaptchaForm'
import { useForm } from '@/forms/useForm'
import { forgotUsernameSchema } from '@/forms/validation'
import { ForgotUsernameForm } from './ForgotUsernameForm'

/**
 * Shows the form that identifies a customer who has forgotten the user name. The lender then sends it to their phone.
 */
export function ForgotUsername() {
  const form = useForm({ formId: FORGOTUSERNAME_FROM, schema: forgotUsernameSchema, updateOnBlur: false })
  return (
    <CaptchaForm
      form={form}
      onSend={({ loanAccountNo, hkId, dob = '', contactNo: mobile = '' }) =>
        store.dispatch(
          verifyForgetUsername({
            loanAccountNo,
            customerId: toCustomerId(hkId) ?? '',
            dob,
            mobile,
            forgotUsername: true,
          }),
        )
      }
    >
      <ForgotUsernameForm />
    </CaptchaForm>
  )
}
