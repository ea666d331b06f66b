/*
 * Draws a white icon button for the header and leaves the sharing to the caller, which passes
 * `onPressButton`.
 */
import { ShareIcon } from '@/assets/icons/ShareIcon'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity, HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'

/** Shows the share icon in a screen's header. */
export function ShareButton({ onPressButton }: { onPressButton: () => void }) {
  const t = useTexts('mgm')
  const style = useStyle()
  const { ICON_SIZE_S } = useIcons()
  // The icon has no text, so the label names it for screen readers.
  return (
    <DebouncedTouchableOpacity aria-label={t('share')} hitSlop={HIT_SLOP} style={style.button} onPress={onPressButton}>
      <ShareIcon {...ICON_SIZE_S} color={COLORS.white} />
    </DebouncedTouchableOpacity>
  )
}

/**
 * The button takes the full height of the header, which centres the icon vertically.
 */
const useStyle = makeStyle(({ HEADER_HEIGHT }) => ({
  button: { height: HEADER_HEIGHT, justifyContent: 'center', zIndex: 1 },
}))
