import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { HomeArm } from '@/assets/pictures/HomeArm'
import { HomeRipple } from '@/assets/pictures/HomeRipple'
import { swaHomeArmSizeSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { isIOS, makeStyle, useDimensions } from '@/ui/dimensions'
import { LoopingView } from '@/ui/LoopingView'

/** Shows the drawing of an arm that holds up a phone. */
export function OVArm() {
  const style = useStyle()
  const { top } = useSafeAreaInsets()
  const { height, HEADER_HEIGHT, moderateScale, verticalScale } = useDimensions()
  const armHeight = useAppSelector(swaHomeArmSizeSelector)
  return (
    <View style={[style.block, { marginTop: top }]}>
      <LoopingView
        property="scale"
        from={0.99}
        to={1.1}
        duration={800}
        returns
        style={[style.ripple, { top: isIOS ? top * 1.2 : 16 }]}
      >
        <HomeRipple width={moderateScale(160)} />
      </LoopingView>
      <LoopingView property="translateY" from={0} to={15} duration={800} returns style={{ marginTop: HEADER_HEIGHT }}>
        <HomeArm width={verticalScale(73)} height={armHeight > 0 ? armHeight : height * 0.28} />
      </LoopingView>
    </View>
  )
}

const useStyle = makeStyle(() => ({
  block: { alignSelf: 'stretch', alignItems: 'center', marginBottom: 12 },
  ripple: { position: 'absolute' },
}))
