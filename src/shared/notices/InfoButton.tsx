import { InfoIcon } from '@/assets/icons/InfoIcon'
import { useTexts, type TextKey, type TextValues } from '@/i18n/translator'
import { useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity, HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'
import { showNotice } from './popUps'

type InfoButtonProps = {
  /** What is explained. */
  header: TextKey
  message?: TextKey
  values?: TextValues
  button?: TextKey
  /** In place of a notice with the message. */
  onPress?: () => void
}

/** A small "i" beside a label. */
export function InfoButton({ header, message, values, button, onPress }: InfoButtonProps) {
  const t = useTexts()
  const { BUTTON_ICON_SIZE } = useIcons()
  return (
    <DebouncedTouchableOpacity
      aria-label={t(header)}
      hitSlop={HIT_SLOP}
      onPress={onPress ?? (() => message && showNotice({ header, message, values, button }))}
    >
      <InfoIcon {...BUTTON_ICON_SIZE} />
    </DebouncedTouchableOpacity>
  )
}
