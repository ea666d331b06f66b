import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { useEffect, useMemo, useRef } from 'react'
import { Animated, PanResponder } from 'react-native'
import { ROUTES } from '@/core/tables/routes'
import { ignoreClick } from '@/platform/clicks'
import { useNativeDriver } from '@/platform/nativeDriver'
import type { LottieHandle } from '@/ui/Lottie'
import { useIsSeen } from '@/ui/useIsSeen'

const OPEN_IN_MS = 250
const REST_IN_MS = 400
/** A finger that moves less may still mean a press. */
const STILL = 20

/** The tag's offset, from 0 at rest to minus the width when it is pulled out, and the hand that moves it. */
export function useTag(width: number) {
  const { reset } = useNavigation<NavigationProp<ParamListBase>>()
  const picture = useRef<LottieHandle>(null)
  const isSeen = useIsSeen()

  const tag = useMemo(() => {
    const offset = new Animated.Value(0)
    const move = (toValue: number, duration: number) => Animated.timing(offset, { toValue, duration, useNativeDriver })

    const rest = () => move(0, REST_IN_MS).start(({ finished }) => finished && picture.current?.play())
    const open = () =>
      move(-width, OPEN_IN_MS).start(
        ({ finished }) => finished && reset({ index: 0, routes: [{ name: ROUTES.Zolva }] }),
      )
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > STILL || Math.abs(dy) > STILL,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => {
        offset.stopAnimation()
        picture.current?.reset()
      },
      onPanResponderMove: (_event, { dx }) => {
        if (dx <= 0 && dx >= -width) offset.setValue(dx)
      },
      onPanResponderRelease: (_event, { dx, vx }) => {
        ignoreClick()
        if (vx < 0 && dx <= -width / 4) open()
        else rest()
      },
      onPanResponderTerminate: rest,
    })
    return { offset, handlers: panHandlers, rest, open }
  }, [width, reset])

  useEffect(() => {
    if (isSeen) tag.rest()
  }, [isSeen, tag])

  return { ...tag, picture }
}
