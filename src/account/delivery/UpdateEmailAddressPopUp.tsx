import { View } from 'react-native'
import { zolvaUpdateEmail } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { Form } from '@/forms/Form'
import { useLocalForm } from '@/forms/useForm'
import { emailFormatSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { EmailSection } from '@/shared/email/EmailSection'
import { Button } from '@/ui/buttons/Button'
import { TextButton } from '@/ui/buttons/TextButton'
import { useClosePopUp } from '@/ui/popups/popUpRoute'

/** Shows the form for a new e-mail address in a popup. The popup closes once the lender has saved the address. */
export function UpdateEmailAddressPopUp({ email = '' }: { email?: string }) {
  const t = useTexts('zolva')
  const close = useClosePopUp()
  const form = useLocalForm({ schema: emailFormatSchema, initialValues: { emailAddress: email } })
  return (
    <Form
      form={form}
      onSubmit={({ emailAddress = '' }) =>
        store.dispatch(zolvaUpdateEmail({ email: emailAddress, form: ROUTES.PopUp }))
      }
    >
      <View style={{ paddingVertical: 20 }}>
        <EmailSection />
        <Button commits label={t('save')} onPress={form.submit} />
        <TextButton label={t('cancel')} onPress={close} />
      </View>
    </Form>
  )
}
