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
  onSend: (values: Values) => void
  children: ReactNode
}

const CAPTCHA = 'recaptcha'

/** A form whose sender must show to be no machine. Its field for that stays empty, so that nothing else sends it. */
export function GatedForm<Values extends object>({ form, onSend, children }: GatedFormProps<Values>) {
  const gate = useRef<ReCaptchaHandle>(null)
  const isHere = useRef<() => boolean>(undefined)
  return (
    <>
      <FormContainer
        form={form}
        onRefused={failures => {
          if (Object.keys(failures).some(name => name !== CAPTCHA)) return
          dismissKeyboard()
          isHere.current = trackCurrentScreen()
          gate.current?.show()
        }}
        footer={<FormFooter showProgress={false} />}
      >
        <FormSection>{children}</FormSection>
      </FormContainer>
      <ReCaptchaV2
        reCaptchaRef={gate}
        fieldName={CAPTCHA}
        // Meanwhile a link may have opened something of somebody else.
        onSubmit={() => isHere.current?.() && onSend(form.getValues())}
      />
    </>
  )
}
