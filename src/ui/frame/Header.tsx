import type { StackHeaderProps } from '@react-navigation/stack'
import { useMemo, useState, type ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { BackIcon } from '@/assets/icons/BackIcon'
import { CloseIcon } from '@/assets/icons/CloseIcon'
import { SettingsIcon } from '@/assets/icons/SettingsIcon'
import { useTexts, type TextKey } from '@/i18n/translator'
import { COLORS } from '../colors'
import { makeStyle, useIcons } from '../dimensions'
import { DebouncedTouchableOpacity, HIT_SLOP } from '../press/DebouncedTouchableOpacity'
import { useInitialFocus } from '../stack/PageFocus'
import { Text } from '../Text'
import { RIPPLE_TOP, RippleWrapper } from './RippleWrapper'

/** The route parameters by which screens and sagas control the header. */
export type HeaderParams = {
  /** Called instead of going back. */
  onPressLeftBtn?: () => void
  /** Shows the close icon, and is called when it is pressed. */
  onPressRightBtn?: () => void
  /** False hides the back arrow, unless `onPressLeftBtn` is set. */
  allowBack?: boolean
  isTransparent?: boolean
  /** Keeps the title and the icons white on a transparent header. */
  whiteItem?: boolean
  hideRipple?: boolean
  /** Shows a second button beside the close icon. */
  headerRightSecondaryBtn?: boolean
  onPressRightSecondaryBtn?: () => void
  headerRightSecondaryIcon?: 'SETTINGS_ICON' | (string & {})
  titleSize?: number
  /** The name that screen readers read for a screen without a title. */
  spokenTitle?: TextKey
}

type HeaderProps = Pick<StackHeaderProps, 'navigation' | 'route' | 'options' | 'progress' | 'back'> & {
  /** Shown below the header's bar. */
  children?: ReactNode
  /** Keeps the header below the status bar. */
  useSafeArea?: boolean
}

/** The header of the screens in every stack. */
export function Header({ navigation, route, options, progress, back, children, useSafeArea = true }: HeaderProps) {
  const style = useStyle()
  const params = (route.params ?? {}) as HeaderParams
  const { isTransparent = false, whiteItem = false, hideRipple = false, titleSize = 16, spokenTitle } = params
  const color = isTransparent && !whiteItem ? COLORS.black : COLORS.white
  const ground = isTransparent && style.transparent
  const title = typeof options.headerTitle === 'string' ? options.headerTitle : (options.title ?? route.name)
  const initialFocus = useInitialFocus('header')
  const t = useTexts()
  return (
    <SafeAreaView edges={useSafeArea ? ['top'] : []} style={[style.red, ground]}>
      <Animated.View style={[style.red, style.bar, options.headerStyle, { opacity: useOpacity(progress) }, ground]}>
        {!isTransparent && !hideRipple && <RippleWrapper style={RIPPLE_TOP} />}
        <View style={style.side}>
          {options.headerLeft?.({ tintColor: color }) || <LeftAction {...{ navigation, back, params, color }} />}
        </View>
        <View style={style.middle}>
          {title ? (
            <Text
              {...initialFocus}
              role="heading"
              variant="extra-bold"
              size={titleSize}
              color={color}
              align="center"
              numberOfLines={2}
              uppercase
            >
              {title}
            </Text>
          ) : (
            spokenTitle && (
              <View {...initialFocus} role="heading" aria-label={t(spokenTitle)} style={StyleSheet.absoluteFill} />
            )
          )}
        </View>
        <View style={style.side}>
          {options.headerRight?.({ tintColor: color }) || <RightActions {...{ params, color }} />}
        </View>
      </Animated.View>
      {children}
    </SafeAreaView>
  )
}

/** Fades the header in with its screen, and out while the next screen covers it. */
function useOpacity({ current, next }: StackHeaderProps['progress']) {
  return useMemo(
    () => Animated.add(current, next ?? 0).interpolate({ inputRange: [0, 1, 2], outputRange: [0, 1, 0] }),
    [current, next],
  )
}

type ActionProps = { params: HeaderParams; color: string }

function LeftAction({ navigation, back, params, color }: ActionProps & Pick<HeaderProps, 'navigation' | 'back'>) {
  const style = useStyle()
  const t = useTexts()
  const { HEADER_ICON_SIZE } = useIcons()
  // A screen that a link opens is rendered before `back` is set, so `canGoBack` is checked, too.
  const [canGoBack] = useState(() => !!back || navigation.canGoBack())
  const { allowBack = true, onPressLeftBtn = allowBack && canGoBack ? navigation.goBack : undefined } = params
  if (!onPressLeftBtn) return null
  return (
    <DebouncedTouchableOpacity
      aria-label={t('common:back')}
      hitSlop={HIT_SLOP}
      style={style.button}
      onPress={() => onPressLeftBtn()}
    >
      <BackIcon {...HEADER_ICON_SIZE} color={color} />
    </DebouncedTouchableOpacity>
  )
}

function RightActions({ params, color }: ActionProps) {
  const style = useStyle()
  const t = useTexts()
  const { HEADER_ICON_SIZE, ICON_SIZE_S } = useIcons()
  const { onPressRightBtn, headerRightSecondaryBtn, onPressRightSecondaryBtn, headerRightSecondaryIcon } = params
  if (!onPressRightBtn) return null
  return (
    <>
      {headerRightSecondaryBtn && (
        <DebouncedTouchableOpacity
          aria-label={t('revolvingLoan:menuSetting')}
          hitSlop={{ ...HIT_SLOP, right: 8 }}
          style={style.secondButton}
          onPress={() => onPressRightSecondaryBtn?.()}
        >
          {headerRightSecondaryIcon === 'SETTINGS_ICON' && <SettingsIcon {...ICON_SIZE_S} color={color} />}
        </DebouncedTouchableOpacity>
      )}
      <DebouncedTouchableOpacity
        aria-label={t('common:close')}
        hitSlop={HIT_SLOP}
        style={style.button}
        onPress={() => onPressRightBtn()}
      >
        <CloseIcon {...HEADER_ICON_SIZE} color={color} />
      </DebouncedTouchableOpacity>
    </>
  )
}

const useStyle = makeStyle(({ responsiveSize, HEADER_HEIGHT }) => ({
  red: { backgroundColor: COLORS.primary },
  transparent: { backgroundColor: COLORS.transparent },
  bar: { flexDirection: 'row', justifyContent: 'space-between', height: HEADER_HEIGHT, overflow: 'hidden', zIndex: 20 },
  side: { flex: 1, height: HEADER_HEIGHT, alignItems: 'center', justifyContent: 'center', zIndex: 50 },
  middle: { flex: 4, height: HEADER_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  button: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  secondButton: { position: 'absolute', left: responsiveSize(-12), zIndex: 1 },
}))
