import { setRegistrationDetails } from '@/account/zolvaSlice'
import { toCustomerId } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { GatedForm } from '@/forms/kit/GatedForm'
import { useOwnForm } from '@/forms/useForm'
import { zolvaRegistrationSchema } from '@/forms/validation'
import { ZolvaRegistrationForm } from './ZolvaRegistrationForm'

/** Shows the form that identifies a customer who has a Zolva loan but no user name yet. */
export function ZolvaRegistration() {
  const form = useOwnForm({ schema: zolvaRegistrationSchema })
  return (
    <GatedForm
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
    </GatedForm>
  )
}
