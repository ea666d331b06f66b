import { useEffect, useRef } from 'react'
import { createPortal } from 'react-dom'
import { View, type ViewStyle } from 'react-native'
import type { SystemWindow as PhoneWindow } from './SystemWindow'

const FADE_IN_MS = 250
const WHOLE_PAGE = { position: 'fixed' as ViewStyle['position'], inset: 0 }

/** A browser has no such window: this one lies at the end of its page. */
export const SystemWindow: typeof PhoneWindow = ({ fades, children }) => {
  const page = useRef<View>(null)
  useEffect(() => {
    if (fades) (page.current as unknown as HTMLElement).animate?.({ opacity: [0, 1] }, FADE_IN_MS)
  }, [fades])
  return createPortal(
    <View ref={page} style={WHOLE_PAGE}>
      {children}
    </View>,
    document.body,
  )
}
