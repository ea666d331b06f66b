import { StyleSheet, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaView, type Edge } from 'react-native-safe-area-context'
import { PopUpCloseIcon } from '@/assets/icons/PopUpCloseIcon'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '../colors'
import { makeStyle, useDimensions } from '../dimensions'
import { HitArea } from '../press/HitArea'
import { Pressable } from '../press/Pressable'
import { Touchable } from '../press/Touchable'

/** A close icon without a border. */
export function CloseButton({ onPress }: { onPress?: (event: GestureResponderEvent) => void }) {
  const t = useTexts()
  return (
    <Pressable
      role="button"
      aria-label={t('common:close')}
      testID="closeButton__test"
      style={styles.cross}
      onPress={onPress}
    >
      <PopUpCloseIcon width={32} color={COLORS.black} />
    </Pressable>
  )
}

/** Widens the touch area, because on small phones the button is smaller than a fingertip. */
const SLOP = 6

type CloseButtonWithBorderProps = {
  onPress?: () => void
  /**
   * The edges at which the button stays inside the safe area. Needs `position: 'relative'` in `style`, because an
   * absolute position ignores them.
   */
  edges?: readonly Edge[]
  style?: StyleProp<ViewStyle>
}

/** The white, square close button at the top right of full-screen pages. */
export function CloseButtonWithBorder({ onPress, edges = ['top'], style: ownStyle }: CloseButtonWithBorderProps) {
  const style = useStyle()
  const t = useTexts()
  const { responsiveSize } = useDimensions()
  return (
    <SafeAreaView edges={edges}>
      <Touchable
        aria-label={t('common:close')}
        hitSlop={SLOP}
        style={[style.button, ownStyle]}
        onPress={() => onPress?.()}
      >
        <PopUpCloseIcon width={responsiveSize(28)} color={COLORS.black} />
        <HitArea slop={SLOP} />
      </Touchable>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  cross: { marginHorizontal: 10, minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
})

const useStyle = makeStyle(({ responsiveSize }) => ({
  button: {
    position: 'absolute',
    top: responsiveSize(50),
    right: responsiveSize(16),
    zIndex: 999,
    width: responsiveSize(40),
    height: responsiveSize(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: COLORS.white,
  },
}))
