import { StyleSheet, View } from 'react-native'
import { changeDialogMsg, dialogSelector } from '@/account/zolvaSlice'
import { changeGlobalDialog, globalDialogSelector } from '@/core/appSlice'
import { store, useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { ModalWindow } from '../popups/ModalWindow'
import { Text } from '../Text'
import { Pressable } from '../press/Pressable'

function dismiss() {
  store.dispatch(changeGlobalDialog(false))
  store.dispatch(changeDialogMsg(''))
}

/**
 * Shows a short text above every screen. To open it, dispatch `changeDialogMsg` and then `changeGlobalDialog(true)`.
 */
export function GlobalDialog({ show = false }: { show?: boolean }) {
  const isRaised = useAppSelector(globalDialogSelector)
  const message = useAppSelector(dialogSelector)?.message
  const style = useStyle()
  const t = useTexts()
  if (!show && !isRaised) return null
  return (
    <ModalWindow label={message ?? ''} onClose={dismiss} fades style={style.page}>
      <Pressable role="button" aria-label={t('common:close')} style={style.backdrop} onPress={dismiss} />
      <View role="alert" style={style.card}>
        <Text color={COLORS.gray_900}>{message}</Text>
      </View>
    </ModalWindow>
  )
}

const useStyle = makeStyle(({ formWidth }) => ({
  page: { justifyContent: 'center', alignItems: 'center', backgroundColor: `${COLORS.black}80` },
  backdrop: { ...StyleSheet.absoluteFill, outlineWidth: 0 },
  card: { width: formWidth - 52, padding: 24, borderRadius: 12, backgroundColor: COLORS.white },
}))
