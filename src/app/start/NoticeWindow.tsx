import type { ReactNode } from 'react'
import { Modal, View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'

type NoticeWindowProps = {
  role: 'dialog' | 'alertdialog'
  'aria-label'?: string
  width: number
  isOpen?: boolean
  children: ReactNode
}

/** Stands over the app until its own buttons take it away. */
export function NoticeWindow({ width, isOpen = true, children, ...rest }: NoticeWindowProps) {
  const style = useStyle()
  return (
    <Modal visible={isOpen} transparent animationType="fade" onRequestClose={() => undefined}>
      <View style={style.backdrop}>
        {/* It takes the keyboard itself: on a button the keyboard would scroll past the words. */}
        <View {...rest} aria-modal tabIndex={-1} style={[style.card, { width }]}>
          {children}
        </View>
      </View>
    </Modal>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  card: {
    borderRadius: responsiveSize(12),
    backgroundColor: COLORS.white,
    overflow: 'hidden',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
}))
