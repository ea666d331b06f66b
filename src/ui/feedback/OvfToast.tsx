import { memo } from 'react'
import { View } from 'react-native'
import { ToastError } from '@/assets/pictures/ToastError'
import { ToastSuccess } from '@/assets/pictures/ToastSuccess'
import { COLORS } from '../colors'
import { makeStyle, useIcons } from '../dimensions'
import { Text } from '../Text'

type OvfToastProps = { type?: 'success' | 'error'; text1: string }

/** Shows one toast. To open a toast, call `toast.show`. */
export const OvfToast = memo(function Toast({ type = 'success', text1 }: OvfToastProps) {
  const style = useStyle()
  const { ICON_SIZE_S } = useIcons()
  const Icon = type === 'error' ? ToastError : ToastSuccess
  return (
    <View style={style.card}>
      <Icon {...ICON_SIZE_S} style={style.icon} />
      <Text style={style.text}>{text1}</Text>
    </View>
  )
})

const useStyle = makeStyle(({ width, isTablet }) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    width: width - 24,
    minHeight: isTablet ? 80 : 52,
    marginTop: 8,
    marginHorizontal: 12,
    marginBottom: 10,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: COLORS.white,
    boxShadow: `0 3px 8px ${COLORS.black}26`,
  },
  icon: { flexShrink: 0 },
  text: { flexShrink: 1, marginLeft: 8, marginRight: 16 },
}))
