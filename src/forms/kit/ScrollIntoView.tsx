import { useEffect, useRef } from 'react'
import { View, type ViewProps } from 'react-native'
import { dismissKeyboard } from '@/platform/keyboard'
import { useScrollIntoView } from '@/ui/frame/scrollIntoView'
import { useFormHandle } from '../Form'
import type { BoundField } from '../useField'

type ScrollIntoViewProps = ViewProps & {
  field: Pick<BoundField, 'isWrong' | 'submitCount' | 'focus'>
  /** The Return key of the field before leads to the control. */
  takesText?: boolean
}

/** Holds a control with its label and message. When a sent form is refused, the first wrong one is shown and focused. */
export function ScrollIntoView({
  field: { isWrong, submitCount, focus },
  takesText = false,
  ...rest
}: ScrollIntoViewProps) {
  const region = useRef<View>(null)
  const scroll = useScrollIntoView()
  const handle = useFormHandle()
  const known = useRef(handle?.isReporting() ? 0 : submitCount)
  useEffect(() => {
    if (known.current === submitCount) return
    known.current = submitCount
    if (isWrong && region.current) handle?.showWrong({ view: region.current, scroll, focus })
    // Each sending asks once.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [submitCount])
  const go = useRef(focus)
  useEffect(() => {
    go.current = () => {
      if (!takesText) dismissKeyboard()
      focus()
    }
  })
  useEffect(() => handle?.add({ view: region.current!, focus: () => go.current() }), [handle])
  return <View {...rest} ref={region} />
}
