import { verifyForgetPassword } from '@/account/zolvaSlice'
import { toCustomerId } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { FORGOYPASSWORD_FROM } from '@/core/tables/formNames'
import { CaptchaForm } from '@/forms/kit/CaptchaForm'
import { useForm } from '@/forms/useForm'
import { forgotPasswordSchema } from '@/forms/validation'
import { ForgotPasswordFrom } from './ForgotPasswordFrom'

/**
 * Shows the form that identifies a customer who has forgotten the password. After a one-time password they choose a new
 * one.
 */
export function ForgotPassword() {
  const form = useForm({ formId: FORGOYPASSWORD_FROM, schema: forgotPasswordSchema, updateOnBlur: false })
  return (
    <CaptchaForm
      form={form}
      onSend={({ loanAccountNo: username, hkId, dob = '', contactNo: mobile = '' }) =>
        store.dispatch(
          verifyForgetPassword({ username, customerId: toCustomerId(hkId) ?? '', dob, mobile, forgotUsername: true }),
        )
      }
    >
      <ForgotPasswordFrom />
    </CaptchaForm>
  )
}
