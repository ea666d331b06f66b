/*
 * Draws the landing picture in layers: a pulsing ripple at the back, then the hills with white
 * ground below them, then a row of furniture. The sizes and positions come from `useStyle`, which
 * derives them from the screen's size and one shared line, `floor`. The drawings take their widths
 * from the same style objects, so picture and box stay equal in size.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { HomeRipple } from '@/assets/pictures/HomeRipple'
import { LandingCabinet } from '@/assets/pictures/LandingCabinet'
import { LandingChair } from '@/assets/pictures/LandingChair'
import { LandingGround } from '@/assets/pictures/LandingGround'
import { LandingGroundTablet } from '@/assets/pictures/LandingGroundTablet'
import { LandingLocker } from '@/assets/pictures/LandingLocker'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { LoopingView } from '@/ui/LoopingView'

/** Shows the picture behind the landing screen: furniture in front of hills. */
export const LandingBackground = memo(function LandingBackground() {
  // The component has no props, so `memo` skips it when `Landing` renders again, for example after
  // measuring its buttons.
  const style = useStyle()
  const { isTablet } = useDimensions()
  const Ground = isTablet ? LandingGroundTablet : LandingGround
  return (
    <View style={style.room}>
      <LoopingView property="scale" from={0.98} to={1.06} duration={1600} returns style={style.ripple}>
        <HomeRipple width={style.ripple.width} />
      </LoopingView>
      <View style={style.hills}>
        <Ground width={style.hills.width} />
        <View style={style.ground} />
      </View>
      <View style={style.furniture}>
        <LandingCabinet width={style.cabinet.width} />
        <LandingLocker width={style.locker.width} />
        <LandingChair width={style.chair.width} />
      </View>
    </View>
  )
})

/** Where the white ground begins in the drawing of the hills, as a share of its width. */
const EDGE = { phone: 90 / 390, tablet: 90 / 984 }

/**
 * Hills, ripple and furniture are all placed relative to `floor`, so a change to it moves the
 * whole scene. On a phone of 390 by 800, `floor` is 400 and the hills start at 400 - 90 = 310,
 * which puts the edge of the white ground in the drawing exactly at 400.
 */
const useStyle = makeStyle(({ width, height, isTablet }) => {
  /** The y coordinate of the furniture's lower edge. */
  const floor = height * 0.5
  // On tablets the hills are wider than the screen and centred, so `left` is negative: a width of
  // 820 gives 984 and -82. The room clips what sticks out.
  const hillsWidth = isTablet ? width * 1.2 : width
  // The smaller of the two ratios wins, so the scene fits in both directions. At 390 by 800 they
  // are 1 and about 1.18, so `unit` is 1. The furniture then takes 84 + 138 + 92 plus two gaps of
  // 14, which is 342 of the 390.
  const unit = Math.min(width / 390, floor / 340)
  const ripple = 280 * unit
  // The ground's margin of -1 makes it overlap the drawing above, so that no thin gap shows
  // between them.
  return {
    room: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
    ripple: { position: 'absolute', top: floor - ripple * 0.92, left: (width - ripple) / 2, width: ripple },
    hills: {
      position: 'absolute',
      top: floor - hillsWidth * (isTablet ? EDGE.tablet : EDGE.phone),
      bottom: 0,
      left: (width - hillsWidth) / 2,
      width: hillsWidth,
    },
    ground: { flex: 1, marginTop: -1, backgroundColor: COLORS.white },
    furniture: {
      position: 'absolute',
      bottom: height - floor - 14 * unit,
      left: 0,
      right: 0,
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'center',
      gap: 14 * unit,
    },
    cabinet: { width: 84 * unit },
    locker: { width: 138 * unit },
    chair: { width: 92 * unit },
  }
})
