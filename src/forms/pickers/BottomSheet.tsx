import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { KeyboardStickyView } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { BOUNCE_DISTANCE } from '@/ui/popups/style'
import { useSheetArrowKeys } from './arrowKeys'

const LARGEST_PART = 0.6

type BottomSheetProps = {
  /** The height of the content, in points of the design. It is never more than 60% of the window's height. */
  height: number
  children: ReactNode
}

/** Shows the frame of a sheet with a list, at the bottom of the screen or above the keyboard. */
export function BottomSheet({ height, children }: BottomSheetProps) {
  const style = useStyle()
  const { responsiveSize, height: windowHeight } = useDimensions()
  const { bottom } = useSafeAreaInsets()
  return (
    <KeyboardStickyView offset={{ opened: bottom }}>
      <View ref={useSheetArrowKeys()} style={[style.sheet, { paddingBottom: bottom }]}>
        <View style={{ height: Math.min(responsiveSize(height), LARGEST_PART * windowHeight) }}>{children}</View>
        <View style={style.depth} />
      </View>
    </KeyboardStickyView>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  sheet: {
    paddingTop: responsiveSize(20),
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
    backgroundColor: COLORS.white,
  },
  /** Visible while the opening sheet overshoots its position. */
  depth: {
    position: 'absolute',
    bottom: -BOUNCE_DISTANCE,
    left: 0,
    right: 0,
    height: BOUNCE_DISTANCE,
    backgroundColor: COLORS.white,
  },
}))
