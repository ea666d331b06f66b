import { useEffect, useRef } from 'react'
import { View, type ViewProps } from 'react-native'
import { useScrollIntoView } from '@/ui/frame/scrollIntoView'
import { useOuterForm } from '../Form'
import type { BoundField } from '../useField'

type ScrollIntoViewProps = ViewProps & {
  field: Pick<BoundField, 'name' | 'errorName' | 'control'>
  takesText?: boolean
  open?: () => void
}

/** Holds a control with its label and message, and makes it known to the form, which leads people to it. */
export function ScrollIntoView({
  field: { name, errorName, control },
  takesText = false,
  open,
  ...rest
}: ScrollIntoViewProps) {
  const region = useRef<View>(null)
  const scroll = useScrollIntoView()
  const { screen } = useOuterForm()
  useEffect(() => {
    const focus = () => control.current?.focus()
    return screen.addControl({ name, errorName, getView: () => region.current, scroll, focus, open, takesText })
  })
  // Without a view of its own on a phone, readers say both labels of a line and then both controls.
  return <View collapsable={false} {...rest} ref={region} />
}
