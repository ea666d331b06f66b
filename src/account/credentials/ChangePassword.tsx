import { useEffect } from 'react'
import { showAlert } from '@/core/alerts'
import {
  skipPasswordChange,
  usernameSelector,
  zolvaResetPassword,
  zolvaVerifyCurrentPassword,
} from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { useSubmitForm } from '@/forms/Form'
import { FooterFrame } from '@/forms/kit/FooterFrame'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormSection } from '@/forms/kit/FormSection'
import { useLocalForm } from '@/forms/useForm'
import { changePasswordSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { useKeyboard } from '@/platform/keyboard'
import { Button } from '@/ui/buttons/Button'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { CurrentPasswordInput } from './CurrentPasswordInput'
import { NewPasswordFields } from './NewPasswordFields'

/** Shows the form for a new password after a login with an expired one. The customer can postpone the change. */
export function ChangePassword() {
  const t = useTexts('changePassword')
  const style = useStyle()
  const form = useLocalForm({ schema: changePasswordSchema })
  useEffect(() => form.goToField('current_password'), [form])

  return (
    <FormContainer
      form={form}
      onSubmit={({ current_password = '', new_password = '' }) => changePassword(current_password, new_password)}
      footer={<Footer />}
    >
      <FormSection>
        <Text size={12} color={COLORS.gray_700} style={style.notice}>
          {t('notice')}
        </Text>
        <CurrentPasswordInput label={t('current_password')} />
        <NewPasswordFields
          password={{ name: 'new_password', label: t('new_password') }}
          repeated={{ name: 're_enter_new_password', label: t('re_enter_new_password') }}
        />
      </FormSection>
    </FormContainer>
  )
}

function changePassword(oldPassword: string, newPassword: string) {
  const isNew = newPassword !== oldPassword
  const goOn = () => store.dispatch(zolvaResetPassword({ oldPassword, newPassword, routeHome: true }))
  store.dispatch(
    zolvaVerifyCurrentPassword({
      username: usernameSelector(store.getState()),
      currentPassword: oldPassword,
      successCallback: isNew ? goOn : undefined,
    }),
  )
  if (isNew) return
  showAlert({
    header: 'changePassword:use_new_password',
    message: 'changePassword:new_password_cannot_equal_current_password',
    primaryBtnTitle: 'changePassword:ok',
  })
}

function Footer() {
  const t = useTexts('changePassword')
  const style = useStyle()
  const submit = useSubmitForm()
  const { visible } = useKeyboard()
  return (
    <FooterFrame style={style.footer}>
      <Button commits label={t('confirm')} onPress={submit} />
      {!visible && (
        <TextButton
          commits
          label={t('remind_me_later')}
          labelColor={COLORS.gray_600}
          onPress={() => store.dispatch(skipPasswordChange())}
        />
      )}
    </FooterFrame>
  )
}

const useStyle = makeStyle(({ isTablet, tabletFormSpacing }) => ({
  notice: { marginBottom: 16 },
  footer: { paddingHorizontal: isTablet ? tabletFormSpacing : 20, paddingBottom: 12, gap: 4 },
}))
