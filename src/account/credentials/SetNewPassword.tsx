import { useEffect } from 'react'
import { zolvaResetPassword } from '@/account/zolvaSlice'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useLocalForm } from '@/forms/useForm'
import { setNewPasswordSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { currentPassword } from './currentPassword'
import { NewPasswordFields } from './NewPasswordFields'

/** Shows the form for the new password, after `ResetPassword` has checked the current one. */
export function SetNewPassword() {
  const t = useTexts('resetPassword')
  const form = useLocalForm({ schema: setNewPasswordSchema })
  useEffect(() => form.goToField('new_password'), [form])
  useEffect(() => currentPassword.forget, [])

  const showSamePasswordAlert = () =>
    navigate(ROUTES.PopUp, {
      header: t('use_new_password'),
      message: t('new_password_cannot_equal_current_password'),
      primaryBtnTitle: t('zolva:ok_got_it'),
      primaryBtnOnClick: goBack,
      showCloseIcon: false,
    })

  return (
    <FormContainer
      form={form}
      onSubmit={({ new_password: newPassword = '' }) => {
        const oldPassword = currentPassword.read() ?? ''
        if (newPassword === oldPassword) showSamePasswordAlert()
        else store.dispatch(zolvaResetPassword({ oldPassword, newPassword }))
      }}
      footer={<FormFooter buttonOnly commits buttonLabel={t('zolva:save')} />}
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
