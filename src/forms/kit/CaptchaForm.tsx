import { useRef, type ReactNode } from 'react'
import { trackCurrentScreen } from '@/core/navigation'
import { dismissKeyboard } from '@/platform/keyboard'
import { ReCaptchaV2, type ReCaptchaHandle } from '@/ui/captcha/ReCaptchaV2'
import type { BoundForm } from '../useForm'
import { FormContainer } from './FormContainer'
import { FormFooter } from './FormFooter'
import { FormSection } from './FormSection'

type GatedFormProps<Values extends object> = {
  form: BoundForm<Values>
  /** Called with the values once the captcha is solved. */
  onSend: (values: Values) => void
  children: ReactNode
}

const CAPTCHA = 'recaptcha'

/**
 * Shows a form that is sent after a captcha. The form's schema must require the field `recaptcha`, which always stays
 * empty. So a submit is never valid. If this field is the only invalid one, the captcha opens.
 */
export function CaptchaForm<Values extends object>({ form, onSend, children }: GatedFormProps<Values>) {
  const captcha = useRef<ReCaptchaHandle>(null)
  const isScreenOpen = useRef<() => boolean>(undefined)
  return (
    <>
      <FormContainer
        form={form}
        onInvalid={errors => {
          if (Object.keys(errors).some(name => name !== CAPTCHA)) return
          dismissKeyboard()
          isScreenOpen.current = trackCurrentScreen()
          captcha.current?.show()
        }}
        footer={<FormFooter showProgress={false} />}
      >
        <FormSection>{children}</FormSection>
      </FormContainer>
      <ReCaptchaV2
        reCaptchaRef={captcha}
        fieldName={CAPTCHA}
        // A link may have opened another screen meanwhile.
        onSubmit={() => isScreenOpen.current?.() && onSend(form.getValues())}
      />
    </>
  )
}
