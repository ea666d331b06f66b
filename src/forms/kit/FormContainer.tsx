import type { ComponentProps } from 'react'
import { dismissKeyboard, useKeyboard } from '@/platform/keyboard'
import { isAndroid } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Form, type FormProps } from '../Form'

type FormContainerProps<Values extends object> = ComponentProps<typeof ScrollContainer> & FormProps<Values>

/** Shows the layout of a form screen, and provides the form to its controls and its footer. */
export function FormContainer<Values extends object>({
  form,
  onSubmit,
  onInvalid,
  scrollEnabled = true,
  paddingForTablet = true,
  ...rest
}: FormContainerProps<Values>) {
  const keyboard = useKeyboard()
  return (
    <Form form={form} onSubmit={onSubmit} onInvalid={onInvalid}>
      <ScrollContainer
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={dismissKeyboard}
        {...rest}
        paddingForTablet={paddingForTablet}
        scrollEnabled={scrollEnabled && !(isAndroid && keyboard.visible)}
      />
    </Form>
  )
}
