/*
 * Slides a tab in from the right edge and lets a press on it start a login. The tab's look comes
 * from `Pill`, which goes to `LoginButton` as `displayAsComp`, so the press and the choice of
 * login method are handled there. The transfer route is passed along as the screen to open after
 * the login.
 */
import { useEffect, useState } from 'react'
import { Animated, View } from 'react-native'
import { LoginButton } from '@/account/login/LoginButton'
import { TransferIcon } from '@/assets/icons/TransferIcon'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'

/** Shows a button at the right edge that logs the customer in and opens the transfer. */
export function FundTransferButton() {
  const style = useStyle()
  // The initializer function runs on the first render only, so later renders keep the same
  // animated value. The tab starts 600 to the right of its place.
  const [translateX] = useState(() => new Animated.Value(600))
  useEffect(() => {
    // The tab waits 1000 ms and then moves for 300 ms, so it rests at the edge 1.3 seconds after
    // mounting.
    const slide = Animated.timing(translateX, { toValue: 0, duration: 300, delay: 1000, useNativeDriver })
    slide.start()
    return () => slide.stop()
  }, [translateX])
  return (
    <Animated.View style={[style.place, { transform: [{ translateX }] }]}>
      <LoginButton displayMode="auto" routeAfterLogin={ROUTES.FundTransfer} displayAsComp={<Pill />} />
    </Animated.View>
  )
}

function Pill() {
  const style = useStyle()
  const t = useTexts('zolva')
  const { responsiveSize } = useDimensions()
  return (
    <View style={style.touchArea}>
      <View style={style.pill}>
        <TransferIcon width={responsiveSize(16)} color={COLORS.white} />
        <Text variant="bold" size={12} color={COLORS.white}>
          {t('fund_transfer')}
        </Text>
      </View>
    </View>
  )
}

/**
 * `top` uses the same 0.55 of the height as the content's margin in `Landing`, less the minimum
 * touch height. At a height of 800 that is 440 - 44 = 396, so a touch area of 44 ends at 440,
 * where the content begins. The radius of 14 is half the pill's height of 28, which makes the left
 * end a half circle.
 */
const useStyle = makeStyle(({ height, responsiveSize }) => ({
  place: { position: 'absolute', right: 0, top: height * 0.55 - 44 },
  touchArea: { minHeight: 44, justifyContent: 'center' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: responsiveSize(28),
    paddingLeft: 14,
    paddingRight: 10,
    borderTopLeftRadius: responsiveSize(14),
    borderBottomLeftRadius: responsiveSize(14),
    backgroundColor: COLORS.primary,
  },
}))
