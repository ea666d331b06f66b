import { useRef, useState, type RefObject } from 'react'
import { View } from 'react-native'
import TransferIdleAnimation from '@/assets/animations/TransferIdleAnimation.json'
import TransferPressAnimation from '@/assets/animations/TransferPressAnimation.json'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Lottie, type LottieHandle } from '@/ui/Lottie'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { Text } from '@/ui/Text'

type TransferButtonProps = { tutorialTarget: RefObject<View | null>; isSuspended: boolean }

/**
 * Shows the button for a transfer. A press plays an animation, then opens the transfer. For a suspended account the
 * button is faint and disabled.
 */
export function TransferButton({ tutorialTarget, isSuspended }: TransferButtonProps) {
  const style = useStyle()
  const t = useTexts('zolvaHome')
  const flight = useRef<LottieHandle>(null)
  const [isFlying, setFlying] = useState(false)
  const words = t('fund_transfer')
  const label = (
    <Text variant="bold" size={11} lineHeight={1.2} align="center" color={COLORS.gray_900} style={style.words}>
      {words}
    </Text>
  )
  if (isSuspended) {
    return (
      <View style={[style.box, style.faint]} aria-hidden>
        <Lottie source={TransferIdleAnimation} autoPlay={false} loop={false} style={style.box} />
        {label}
      </View>
    )
  }

  function press() {
    setFlying(true)
    flight.current?.play()
  }
  function arrive() {
    if (!isFlying) return
    setFlying(false)
    flight.current?.reset()
    navigate(ROUTES.FundTransfer)
  }
  return (
    <View>
      <View ref={tutorialTarget} collapsable={false} style={style.disc} />
      <DebouncedPressable aria-label={words.replace('\n', ' ')} onPress={press}>
        <View style={isFlying && style.hidden}>
          <Lottie source={TransferIdleAnimation} style={style.box} />
        </View>
        <View style={[style.over, !isFlying && style.hidden]}>
          <Lottie
            ref={flight}
            source={TransferPressAnimation}
            autoPlay={false}
            loop={false}
            style={style.box}
            onAnimationFinish={arrive}
          />
        </View>
        {label}
      </DebouncedPressable>
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => {
  const side = responsiveSize(170)
  return {
    box: { width: side, height: side },
    over: { position: 'absolute', top: 0, left: 0 },
    /** The round part of the animation, for the tutorial to point at. The button itself is larger. */
    disc: { position: 'absolute', top: side * 0.13, left: side * 0.13, width: side * 0.74, height: side * 0.76 },
    hidden: { opacity: 0 },
    faint: { opacity: 0.45 },
    words: { position: 'absolute', left: 0, right: 0, top: side * 0.62 },
  }
})
