/*
 * Fades one message in and out at a time and moves on when its animation has run to the end. Each
 * change of `index` starts the effect again, which is what keeps the loop going.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { useNativeDriver } from '@/platform/nativeDriver'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'

const MESSAGES = ['landing_desc1', 'landing_desc2', 'landing_desc3', 'landing_desc4'] as const
/**
 * Also the length of the fade-out, so one message takes 1000 + 3000 + 1000 = 5000 ms.
 */
const FADE_IN_MS = 1000
const SHOWN_MS = 3000

/** Shows the advantages of the account, one after the other. It pauses while another screen is in front. */
export function ShuffleMessages() {
  const style = useStyle()
  const t = useTexts('zolva')
  const isFocused = useIsFocused()
  const [index, setIndex] = useState(0)
  const [opacity] = useState(() => new Animated.Value(0))

  useEffect(() => {
    const fade = (toValue: number) => Animated.timing(opacity, { toValue, duration: FADE_IN_MS, useNativeDriver })
    const cycle = Animated.sequence([fade(1), Animated.delay(SHOWN_MS), fade(0)])
    // `finished` is false when the cleanup stops the cycle, so an interrupted cycle doesn't
    // advance. Without focus the message fades out and `index` stays; when focus returns, the same
    // message starts again. The remainder leads from the last message to the first: (3 + 1) % 4 =
    // 0.
    cycle.start(({ finished }) => finished && isFocused && setIndex((index + 1) % MESSAGES.length))
    return () => cycle.stop()
  }, [opacity, index, isFocused])

  return (
    <Animated.View style={[style.message, { opacity }]}>
      <Text align="center">{t(MESSAGES[index]!)}</Text>
    </Animated.View>
  )
}

// Leaves space for the tags at the edges.
const useStyle = makeStyle(({ responsiveSize }) => ({ message: { paddingHorizontal: responsiveSize(44) } }))
