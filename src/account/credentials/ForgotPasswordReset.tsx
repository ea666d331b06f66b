import { useEffect, useState } from 'react'
import { forgotPasswordInfoSelector, forgotPasswordReset } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useLocalForm } from '@/forms/useForm'
import { forgotPasswordResetSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { closeAccessScreens } from '@/shared/flow/flows'
import { NewPasswordFields } from './NewPasswordFields'

/** Shows the form for the new password, after `ForgotPassword` has identified the customer. */
export function ForgotPasswordReset() {
  const t = useTexts('resetPassword')
  const form = useLocalForm({ schema: forgotPasswordResetSchema })
  useEffect(() => form.goToField('new_password'), [form])
  // If a link has opened the login, the one-time password screen is still open in the `swa` stack. This closes it.
  useEffect(closeAccessScreens, [])
  // Read once: while another screen is in front, a second customer may start to reset their password.
  const [check] = useState(() => forgotPasswordInfoSelector(store.getState()))

  return (
    <FormContainer
      form={form}
      onSubmit={({ new_password: password = '', re_new_Password: rePassword = '' }) => {
        const { tempJwtToken = '', username = '', dob = '', mobile = '' } = check ?? {}
        store.dispatch(forgotPasswordReset({ password, rePassword, tempJwtToken, username, dob, mobile }))
      }}
      footer={<FormFooter buttonOnly commits buttonLabel={t('zolva:resetNow')} />}
    >
      <FormSection>
        <NewPasswordFields
          password={{ name: 'new_password', label: t('new_password') }}
          repeated={{ name: 're_new_Password', label: t('re_new_password') }}
        />
      </FormSection>
    </FormContainer>
  )
}
