/*
 * Shows the animation player in its ways of running: by itself, on command, in a loop that is told
 * to end, and at a progress given from outside. Where an end matters, a counter prints how often
 * it was reported, so that a person or a test can read it as text. The last sample tries the
 * full-screen transition in the same way.
 */
import { useRef, useState, type ReactNode } from 'react'
import { Animated, View } from 'react-native'
import FloatButtonEnabledAnimation from '@/assets/animations/FloatButtonEnabledAnimation.json'
import LoadingArmBarAnimation from '@/assets/animations/LoadingArmBarAnimation.json'
import LoadingDotsAnimation from '@/assets/animations/LoadingDotsAnimation.json'
import QuitAnimation from '@/assets/animations/QuitAnimation.json'
import TickAnimation from '@/assets/animations/TickAnimation.json'
import TimeoutAnimation from '@/assets/animations/TimeoutAnimation.json'
import { useNativeDriver } from '@/platform/nativeDriver'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { FullScreenTransition, type FullScreenTransitionHandle } from '@/ui/feedback/FullScreenTransition'
import { Lottie, type LottieHandle } from '@/ui/Lottie'
import { Text } from '@/ui/Text'
import type { KitSample } from './samples'

const Row = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 }}>{children}</View>
)

const square = { width: 80, height: 80 }

/**
 * With `autoPlay` and `loop` off, the animation waits for its handle. The count shows each call of
 * `onAnimationFinish`, so the end of a second Play can be told from the first.
 */
function Once() {
  const player = useRef<LottieHandle>(null)
  const [ends, setEnds] = useState(0)
  return (
    <>
      <Lottie
        ref={player}
        source={TickAnimation}
        autoPlay={false}
        loop={false}
        duration={800}
        style={[square, { backgroundColor: COLORS.primary }]}
        onAnimationFinish={() => setEnds(count => count + 1)}
      />
      <Text size={11}>Ended: {ends}</Text>
      <Button label="Play" size="xs" onPress={() => player.current?.play()} />
      <Button label="Reset" size="xs" onPress={() => player.current?.reset()} />
    </>
  )
}

/**
 * Begins in an endless loop. The button changes only the `loop` prop and uses no handle, so the
 * count shows how the player treats that change while it is running.
 */
function EndOfLoop() {
  const [loop, setLoop] = useState(true)
  const [ends, setEnds] = useState(0)
  return (
    <>
      <Lottie
        source={LoadingDotsAnimation}
        loop={loop}
        style={square}
        onAnimationFinish={() => setEnds(count => count + 1)}
      />
      <Text size={11}>Ended: {ends}</Text>
      <Button label="End the loop" size="xs" onPress={() => setLoop(false)} />
    </>
  )
}

function Driven() {
  // The ref keeps the first value for the life of the component. A new one on each render would
  // put the bar back to 0.2.
  const progress = useRef(new Animated.Value(0.2)).current
  // Runs the remaining 0.8 in one second; a second press goes from 1 to 1 and shows no change.
  const move = () => Animated.timing(progress, { toValue: 1, duration: 1000, useNativeDriver }).start()
  return (
    <>
      <Lottie source={LoadingArmBarAnimation} progress={progress} style={{ width: 260, height: 120 }} />
      <Button label="To the end" size="xs" onPress={move} />
    </>
  )
}

function Flood() {
  const transition = useRef<FullScreenTransitionHandle>(null)
  const [count, setCount] = useState(0)
  return (
    <>
      <Button label="Flood" onPress={() => transition.current?.start()} />
      <FullScreenTransition
        ref={transition}
        position={{ x: 160, y: 500 }}
        onFinish={() => setCount(current => current + 1)}
      />
      <Text size={11}>Covered: {count}</Text>
    </>
  )
}

export const samples: KitSample[] = [
  {
    name: 'By itself',
    render: () => (
      <Row>
        {[TimeoutAnimation, QuitAnimation, LoadingDotsAnimation, FloatButtonEnabledAnimation].map((source, index) => (
          <Lottie key={index} source={source} style={square} />
        ))}
      </Row>
    ),
  },
  { name: 'Once', render: () => <Once /> },
  { name: 'A loop that ends', render: () => <EndOfLoop /> },
  { name: 'Driven', render: () => <Driven /> },
  {
    name: 'Still',
    // Plain numbers instead of an animated value: start, middle and end of the animation stand
    // side by side and do not move.
    render: () => (
      <Row>
        {[0, 0.5, 1].map(progress => (
          <Lottie key={progress} source={TimeoutAnimation} progress={progress} style={square} />
        ))}
      </Row>
    ),
  },
  { name: 'Full-screen transition', render: () => <Flood /> },
]
