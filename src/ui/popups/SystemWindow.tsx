import type { ReactNode } from 'react'
import { Modal } from 'react-native'

type SystemWindowProps = {
  /** What the phone's back button does. */
  onBack: () => void
  fades: boolean
  children: ReactNode
}

/** A window of the system's own. It lies over all that the app draws, and takes every touch. */
export const SystemWindow = ({ onBack, fades, children }: SystemWindowProps) => (
  <Modal
    transparent
    statusBarTranslucent
    navigationBarTranslucent
    animationType={fades ? 'fade' : 'none'}
    onRequestClose={onBack}
  >
    {children}
  </Modal>
)
