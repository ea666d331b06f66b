/*
 * Draws the two actions below the product form and a fade that overlaps the content above them.
 * The page owns all state and passes in callbacks and flags; the footer itself only watches the
 * keyboard and renders nothing while it is visible.
 */
import { View } from 'react-native'
import { BOTTOM_FADE_CONFIG, BottomFade } from '@/forms/kit/Fades'
import { FooterFrame } from '@/forms/kit/FooterFrame'
import { useTexts } from '@/i18n/translator'
import { useKeyboard } from '@/platform/keyboard'
import { Button } from '@/ui/buttons/Button'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'

type SelectProductPageFooterProps = {
  onPressSubmit: () => void
  onPressBack: () => void
  /**
   * Counts as true when left out, so the submit button stays off until the page explicitly enables
   * it.
   */
  disabled?: boolean
  /** Fades the content out above the footer, because there is more below. */
  showBottomFading: boolean
}

/**
 * The spread comes first, so these stops replace any in the shared configuration.
 */
const FADE = { ...BOTTOM_FADE_CONFIG, locations: [0, 0.6, 1] } as const

/** Shows the buttons that continue with the chosen products or skip them. Hidden while the keyboard is open. */
export function SelectProductPageFooter({
  onPressSubmit,
  onPressBack,
  disabled = true,
  showBottomFading,
}: SelectProductPageFooterProps) {
  const t = useTexts('crossSell')
  const style = useStyle()
  const { visible } = useKeyboard()
  return (
    !visible && (
      <>
        <View style={style.fade}>
          <BottomFade show={showBottomFading} config={FADE} />
        </View>
        <FooterFrame style={style.footer}>
          <Button label={t('submit_btn_label')} disabled={disabled} onPress={onPressSubmit} />
          <TextButton commits full label={t('back_btn_label')} labelColor={COLORS.gray_600} onPress={onPressBack} />
        </FooterFrame>
      </>
    )
  )
}

/**
 * `bottom: '100%'` places the fade directly above the footer, and `pointerEvents: 'none'` lets
 * touches reach the content beneath it.
 */
const useStyle = makeStyle(({ isTablet, tabletFormSpacing }) => ({
  fade: { position: 'absolute', bottom: '100%', left: 0, right: 0, height: 80, pointerEvents: 'none' },
  footer: { gap: 4, paddingTop: 8, paddingBottom: 12, paddingHorizontal: isTablet ? tabletFormSpacing : 20 },
}))
