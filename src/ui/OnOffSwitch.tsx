import { useEffect, useRef } from 'react'
import { Animated, View } from 'react-native'
import { useLanguage, useTexts } from '@/i18n/translator'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from './colors'
import { makeStyle, useDimensions } from './dimensions'
import { Text } from './Text'
import { Pressable } from './press/Pressable'

type SwitchProps = {
  switchOn?: boolean
  onPress?: () => void
  /** What the switch controls, for screen readers. */
  'aria-label': string
  testID?: string
}

const TRACK = { width: 54, height: 22 }
const KNOB = 18
const GAP = 2
const SLIDE_IN_MS = 150
/** Space between the label and its end of the track, by language. */
const MARGINS = { en: { on: 10, off: 8 }, tc: { on: 13, off: 13 } }

/** Shows `switchOn` and reports presses. The caller changes the state. */
export function Switch({ switchOn = false, onPress, testID, ...rest }: SwitchProps) {
  const style = useStyle()
  const t = useTexts('drawerMenu')
  const margins = MARGINS[useLanguage()]
  const { responsiveSize } = useDimensions()
  const position = useRef(new Animated.Value(Number(switchOn))).current

  useEffect(() => {
    Animated.timing(position, { toValue: Number(switchOn), duration: SLIDE_IN_MS, useNativeDriver }).start()
  }, [position, switchOn])

  const translateX = position.interpolate({
    inputRange: [0, 1],
    outputRange: [GAP, responsiveSize(TRACK.width) - responsiveSize(KNOB) - GAP],
  })
  return (
    <Pressable
      role="switch"
      aria-checked={switchOn}
      aria-label={rest['aria-label']}
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [style.touchArea, pressed && style.pressed]}
    >
      <View style={[style.track, switchOn && style.trackOn]}>
        <Text
          variant="bold"
          size={12}
          color={switchOn ? COLORS.white : COLORS.gray_700}
          style={[style.label, switchOn ? { left: margins.on } : { right: margins.off }]}
        >
          {t(switchOn ? 'switch_on' : 'switch_off')}
        </Text>
        <Animated.View style={[style.knob, { transform: [{ translateX }] }]} />
      </View>
    </Pressable>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => {
  const height = responsiveSize(TRACK.height)
  const reach = Math.max(0, (44 - height) / 2)
  return {
    /** Extends the touch area to 44 points, without taking more room in the layout. */
    touchArea: { paddingVertical: reach, marginVertical: -reach },
    pressed: { opacity: 0.8 },
    track: {
      width: responsiveSize(TRACK.width),
      height,
      borderRadius: responsiveSize(27),
      justifyContent: 'center',
      backgroundColor: COLORS.gray_200,
    },
    trackOn: { backgroundColor: COLORS.primary_200 },
    knob: {
      position: 'absolute',
      width: responsiveSize(KNOB),
      height: responsiveSize(KNOB),
      borderRadius: responsiveSize(KNOB),
      borderWidth: 1,
      borderColor: COLORS.primary_200,
      backgroundColor: COLORS.primary,
    },
    label: { position: 'absolute', lineHeight: height },
  }
})
