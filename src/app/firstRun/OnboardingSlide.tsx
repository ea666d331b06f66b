import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLanguage, useTexts } from '@/i18n/translator'
import { device } from '@/platform/device'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'
import { DOTS_HEIGHT } from '@/ui/PageDots'
import type { Slide } from './slides'

type OnboardingSlideProps = Slide & {
  isFirst: boolean
  /** Shown at the bottom of a page that has no description. */
  children?: ReactNode
}

/** Shows one page of the onboarding. */
export function OnboardingSlide({
  isFirst,
  header,
  badge,
  ground: Ground,
  content,
  description,
  children,
}: OnboardingSlideProps) {
  const style = useStyle()
  const t = useTexts()
  const initialFocus = useInitialFocus()
  const language = useLanguage()
  const Content = content[language]
  const Badge = badge?.[language]
  const { bottom } = useSafeAreaInsets()
  const badgeWidth = useDimensions().width / 1.2
  return (
    <View style={style.page}>
      <Ground width="100%" height="100%" style={StyleSheet.absoluteFill} />
      <Content width="100%" height="100%" style={StyleSheet.absoluteFill} />
      <Text
        {...(isFirst && initialFocus)}
        role="heading"
        variant="bold"
        size={24}
        color={COLORS.onboarding_primary}
        align="center"
        style={style.header}
      >
        {t(header)}
      </Text>
      {Badge && <Badge width={badgeWidth} style={style.badge} />}
      <View style={[style.footer, { bottom: DOTS_HEIGHT + bottom }]}>
        {description ? (
          <Text size={18} align="center">
            {t(description)}
          </Text>
        ) : (
          children
        )}
      </View>
    </View>
  )
}

/** Returns the height of the area above the pictures, which contains the heading. */
function getTopBarHeight(width: number, height: number) {
  if (width <= 320) return height / 9
  return height / (device.hasNotch ? 7 : 8)
}

const useStyle = makeStyle(({ width, height, formWidth, isTablet, responsiveSize }) => ({
  page: { width, height: '100%' },
  header: {
    marginTop: getTopBarHeight(width, height) - 32 - responsiveSize(24) - (device.hasNotch ? 12 : 0),
    paddingHorizontal: 20,
  },
  badge: { marginLeft: width / 15 },
  footer: {
    position: 'absolute',
    width,
    paddingHorizontal: isTablet ? (width - formWidth) / 2 : 20,
  },
}))
