import { useRoute, type RouteProp } from '@react-navigation/native'
import { userInfoSelector, zolvaUpdateEmail } from '@/account/zolvaSlice'
import { toBreakableEmail } from '@/core/helpers/formats'
import { store, useAppSelector } from '@/core/store'
import { CHANGEEMAIL } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { Field } from '@/forms/kit/Field'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import type { FormValues } from '@/forms/formValues'
import { useForm } from '@/forms/useForm'
import { emailFormatSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { EmailSection } from '@/shared/email/EmailSection'

/** `onSubmit` is called when the customer submits the form, before the lender has saved the address. */
type Params = { onSubmit?: (values: FormValues[typeof CHANGEEMAIL]) => void } | undefined

declare module '@/core/navigation' {
  interface RouteParams {
    ChangeEmailAddress: Params
  }
}

/** Shows the form for a new e-mail address. It closes once the lender has saved the address. */
export function ChangeEmailAddress() {
  const t = useTexts('zolva')
  const { params } = useRoute<RouteProp<{ ChangeEmailAddress: Params }>>()
  const email = useAppSelector(userInfoSelector)?.email
  const form = useForm({ formId: CHANGEEMAIL, schema: emailFormatSchema, updateOnBlur: false })
  return (
    <FormContainer
      form={form}
      onSubmit={values => {
        dismissKeyboard()
        store.dispatch(zolvaUpdateEmail({ email: values.emailAddress ?? '', form: ROUTES.ChangeEmailAddress }))
        params?.onSubmit?.(values)
      }}
      footer={<FormFooter buttonOnly commits buttonLabel={t('save')} />}
    >
      <FormSection style={{ gap: 20, paddingTop: 4 }}>
        <Field label={t('current_email')} value={toBreakableEmail(email)} valueSize={16} />
        <EmailSection label="zolva:new_email" />
      </FormSection>
    </FormContainer>
  )
}
