import { InfoIcon } from '@/assets/icons/InfoIcon'
import { useTexts, type TextKey, type TextValues } from '@/i18n/translator'
import { useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity, HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'
import { showNotice } from './popUps'

type InfoButtonProps = {
  /** The heading of the notice. Screen readers read it for the button. */
  header: TextKey
  message?: TextKey
  values?: TextValues
  button?: TextKey
  /** Called instead of showing the notice. */
  onPress?: () => void
}

/** Shows a small "i" that opens an explanation. */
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
