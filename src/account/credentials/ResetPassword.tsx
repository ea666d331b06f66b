import { useEffect } from 'react'
import { usernameSelector, zolvaVerifyCurrentPassword } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useLocalForm, useFieldValue } from '@/forms/useForm'
import { currentPasswordSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { CurrentPasswordInput } from './CurrentPasswordInput'

/** Shows the form for the current password. If it is right, the customer can choose a new one on the next screen. */
export function ResetPassword() {
  const t = useTexts('resetPassword')
  const form = useLocalForm({ schema: currentPasswordSchema })
  const isTyped = !!useFieldValue(form, 'current_password')
  useEffect(() => form.goToField('current_password'), [form])

  return (
    <FormContainer
      form={form}
      onSubmit={({ current_password: currentPassword = '' }) =>
        store.dispatch(
          zolvaVerifyCurrentPassword({
            username: usernameSelector(store.getState()),
            currentPassword,
            routeNext: true,
          }),
        )
      }
      footer={<FormFooter showProgress={false} enabled={isTyped} />}
    >
      <FormSection>
        <CurrentPasswordInput label={t('current_password')} />
      </FormSection>
    </FormContainer>
  )
}
