import { DrawerActions } from '@react-navigation/native'
import { useState, type ReactNode } from 'react'
import { Animated, View, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import MenuIconAnimation from '@/assets/animations/MenuIconAnimation.json'
import { NotificationIcon } from '@/assets/icons/NotificationIcon'
import { Logo } from '@/assets/pictures/Logo'
import { navigate, navigationRef } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions, useIcons } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'

type HomeHeaderProps = {
  /** Shown in place of the logo. */
  leftComponent?: ReactNode
  headerStyle?: StyleProp<ViewStyle>
}

/** Shows the header of a home screen: the logo, and buttons for the inbox and the menu. */
export function HomeHeader({ leftComponent, headerStyle }: HomeHeaderProps) {
  const style = useStyle()
  const t = useTexts()
  const { responsiveSize } = useDimensions()
  const { top } = useSafeAreaInsets()
  return (
    <View style={[style.bar, { marginTop: top || 8 }, headerStyle]}>
      {leftComponent ?? <Logo width={responsiveSize(42)} />}
      <View style={style.buttons}>
        <DebouncedTouchableOpacity
          aria-label={t('zolva:notification')}
          hitSlop={SLOP}
          style={style.button}
          onPress={() => navigate(ROUTES.Notification)}
        >
          <NotificationIcon width={responsiveSize(28)} />
        </DebouncedTouchableOpacity>
        <MenuButton />
      </View>
    </View>
  )
}

const CROSS = 0.5
const FOLD_IN_MS = 100

/** Shows the button that opens the drawer. A press first turns its icon into a cross. */
function MenuButton() {
  const style = useStyle()
  const t = useTexts()
  const { ICON_SIZE_S } = useIcons()
  const [progress] = useState(() => new Animated.Value(0))
  const fold = (toValue: number) => Animated.timing(progress, { toValue, duration: FOLD_IN_MS, useNativeDriver })

  const press = () =>
    fold(CROSS).start(() => {
      navigationRef.dispatch(DrawerActions.openDrawer())
      fold(0).start()
    })
  return (
    <DebouncedTouchableOpacity
      aria-label={t('spoken.menu')}
      hitSlop={SLOP}
      debounceTime={FOLD_IN_MS}
      style={style.button}
      onPress={press}
    >
      <Lottie source={MenuIconAnimation} progress={progress} autoPlay={false} loop={false} style={ICON_SIZE_S} />
    </DebouncedTouchableOpacity>
  )
}

/** In points. On small phones the buttons are smaller than a fingertip, so their touch area is larger. */
const SLOP = 6

const useStyle = makeStyle(({ responsiveSize }) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: responsiveSize(16),
    pointerEvents: 'box-none',
  },
  buttons: { flexDirection: 'row', gap: responsiveSize(8) },
  button: {
    width: responsiveSize(40),
    height: responsiveSize(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: COLORS.white,
  },
}))
