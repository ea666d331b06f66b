import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { CheckIcon } from '@/assets/icons/CheckIcon'
import { RefreshIcon } from '@/assets/icons/RefreshIcon'
import { useTexts } from '@/i18n/translator'
import { useKeyboard } from '@/platform/keyboard'
import { COLORS } from '../colors'
import { useDimensions } from '../dimensions'
import { FloatButton } from './FloatButton'

type FloatButtonPairsProps = {
  /** Called by the reset button. */
  clearField?: () => void
  /** Called by the confirm button. */
  saveField?: () => void
  showReset?: boolean
  enableConfirm?: boolean
}

/**
 * Shows a reset button at the bottom left and a confirm button at the bottom right. Both are hidden while the
 * keyboard is open.
 */
export const FloatButtonPairs = memo(function FloatButtonPairs({
  clearField,
  saveField,
  showReset = true,
  enableConfirm = true,
}: FloatButtonPairsProps) {
  const t = useTexts()
  const { responsiveSize } = useDimensions()
  if (useKeyboard().visible) return null
  return (
    <>
      {showReset && (
        <FloatButton
          enabled
          label={t('spoken.reset')}
          testID="form-reset"
          icon={<RefreshIcon width={responsiveSize(32)} color={COLORS.primary_500} />}
          buttonStyle={styles.reset}
          onPress={clearField}
        />
      )}
      <FloatButton
        enabled={enableConfirm}
        label={t('BUTTON.CONFIRM')}
        icon={<CheckIcon width={responsiveSize(32)} color={COLORS.white} />}
        buttonStyle={enableConfirm && styles.confirm}
        onPress={saveField}
      />
    </>
  )
})

const styles = StyleSheet.create({
  reset: {
    left: 20,
    right: undefined,
    borderWidth: 1,
    borderColor: COLORS.primary_200,
    backgroundColor: COLORS.gray_300,
  },
  confirm: { backgroundColor: COLORS.primary },
})
