import type { ComponentProps } from 'react'
import { dismissKeyboard, useKeyboard } from '@/platform/keyboard'
import { isAndroid } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Form, type FormProps } from '../Form'

type FormContainerProps<Values extends object> = ComponentProps<typeof ScrollContainer> & FormProps<Values>

/** The page of a form screen. It hands the form down to the controls and to the footer. */
export function FormContainer<Values extends object>({
  form,
  onSubmit,
  onRefused,
  scrollEnabled = true,
  paddingForTablet = true,
  ...rest
}: FormContainerProps<Values>) {
  const keyboard = useKeyboard()
  return (
    <Form form={form} onSubmit={onSubmit} onRefused={onRefused}>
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
