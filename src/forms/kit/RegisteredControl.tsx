import { useEffect, useRef } from 'react'
import { View, type ViewProps } from 'react-native'
import { useScrollIntoView } from '@/ui/frame/scrollIntoView'
import { useFormContext } from '../Form'
import type { BoundField } from '../useField'

type ScrollIntoViewProps = ViewProps & {
  field: Pick<BoundField, 'name' | 'errorName' | 'control'>
  /** The control is a text field. */
  takesText?: boolean
  /** Opens the sheet or popup of a control that has one. */
  open?: () => void
}

/**
 * Wraps a control with its label and its error, and registers it with the form. So the form can scroll to the control
 * and focus it.
 */
export function RegisteredControl({
  field: { name, errorName, control },
  takesText = false,
  open,
  ...rest
}: ScrollIntoViewProps) {
  const region = useRef<View>(null)
  const scroll = useScrollIntoView()
  const { controller } = useFormContext()
  useEffect(() => {
    const focus = () => control.current?.focus()
    return controller.addControl({ name, errorName, getView: () => region.current, scroll, focus, open, takesText })
  })
  // Prevents view flattening, which would make screen readers read both labels of a row before both controls.
  return <View collapsable={false} {...rest} ref={region} />
}
