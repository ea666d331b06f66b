import { setRegistrationDetails } from '@/account/zolvaSlice'
import { toCustomerId } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { CaptchaForm } from '@/forms/kit/CaptchaForm'
import { useLocalForm } from '@/forms/useForm'
import { zolvaRegistrationSchema } from '@/forms/validation'
import { ZolvaRegistrationForm } from './ZolvaRegistrationForm'

/** Shows the form that identifies a customer who has a Zolva loan but no user name yet. */
export function ZolvaRegistration() {
  const form = useLocalForm({ schema: zolvaRegistrationSchema })
  return (
    <CaptchaForm
      form={form}
      onSend={({ loanAccountNo = '', hkid, dob = '', emailAddress = '', mobile = '' }) =>
        store.dispatch(
          setRegistrationDetails({
            loanAccountNo,
            customerId: toCustomerId(hkid) ?? '',
            dob,
            email: emailAddress,
            mobile,
          }),
        )
      }
    >
      <ZolvaRegistrationForm />
    </CaptchaForm>
  )
}
