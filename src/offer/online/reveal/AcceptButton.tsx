import { useRef, useState } from 'react'
import { View } from 'react-native'
import SlideThumbAnimation from '@/assets/animations/SlideThumbAnimation.json'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useLanguage, useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { FullScreenTransition, type FullScreenTransitionHandle } from '@/ui/feedback/FullScreenTransition'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'
import { SlideToConfirm } from './SlideToConfirm'

function SwipeButtonIcon() {
  const style = useStyle()
  return (
    <View style={style.thumb}>
      <Lottie source={SlideThumbAnimation} style={style.arrows} />
    </View>
  )
}

/** Shows the slider that accepts the offer. A circle then grows over the screen, and the next screen opens. */
export function AcceptButton({ disabled = false }: { disabled?: boolean }) {
  const style = useStyle()
  const { formWidth, responsiveSize } = useDimensions()
  const t = useTexts('loanOffer')
  const fontSize = responsiveSize(useLanguage() === 'tc' ? 18 : 14.5)
  const box = useRef<View>(null)
  const transition = useRef<FullScreenTransitionHandle>(null)
  const [top, setTop] = useState(0)

  const accept = () =>
    box.current?.measureInWindow((_x, y) => {
      setTop(y)
      transition.current?.start()
    })
  return (
    <View ref={box} style={style.box}>
      <SlideToConfirm
        label={t('slide_to_accept')}
        title={
          <Text variant="extra-bold" uppercase color={COLORS.primary} style={{ fontSize, lineHeight: fontSize * 1.5 }}>
            {t('slide_to_accept')}
          </Text>
        }
        thumb={<SwipeButtonIcon />}
        disabled={disabled}
        onSuccess={accept}
      />
      <FullScreenTransition
        ref={transition}
        position={{ x: formWidth - 100, y: top }}
        onFinish={() => navigate(ROUTES.AcceptLoanOffer)}
      />
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  box: { marginHorizontal: 20, borderRadius: 16, backgroundColor: COLORS.gray_200 },
  thumb: {
    width: responsiveSize(48),
    height: responsiveSize(48),
    borderRadius: 12,
    backgroundColor: COLORS.primary,
  },
  arrows: { width: responsiveSize(48), height: responsiveSize(48) },
}))
