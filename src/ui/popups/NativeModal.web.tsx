import { useEffect, useRef } from 'react'
import { createPortal } from 'react-dom'
import { View, type ViewStyle } from 'react-native'
import type { NativeModal as PhoneModal } from './NativeModal'

const FADE_IN_MS = 250
const WHOLE_PAGE = { position: 'fixed' as ViewStyle['position'], inset: 0 }

/** Browsers have no native modal: this one is rendered at the end of the page's body. */
export const NativeModal: typeof PhoneModal = ({ fades, children }) => {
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
