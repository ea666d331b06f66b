import type { ReactNode } from 'react'
import { View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { ModalWindow } from '@/ui/popups/ModalWindow'

type NoticeWindowProps = {
  role: 'dialog' | 'alertdialog'
  label: string
  width: number
  isOpen?: boolean
  children: ReactNode
}

/** Shows a window above the whole app. The user can close it only by its own buttons. */
export function NoticeWindow({ width, isOpen = true, children, ...rest }: NoticeWindowProps) {
  const style = useStyle()
  if (!isOpen) return null
  return (
    <ModalWindow {...rest} fades style={style.backdrop}>
      <View style={[style.card, { width }]}>{children}</View>
    </ModalWindow>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  backdrop: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  card: {
    borderRadius: responsiveSize(12),
    backgroundColor: COLORS.white,
    overflow: 'hidden',
  },
}))
