import { memo, useMemo } from 'react'
import { View } from 'react-native'
import Coins1 from '@/assets/animations/Coins1Animation.json'
import Coins2 from '@/assets/animations/Coins2Animation.json'
import Coins3 from '@/assets/animations/Coins3Animation.json'
import Coins4 from '@/assets/animations/Coins4Animation.json'
import Coins5 from '@/assets/animations/Coins5Animation.json'
import Coins6 from '@/assets/animations/Coins6Animation.json'
import MoneyBag from '@/assets/animations/MoneyBagAnimation.json'
import { formatAmount } from '@/core/helpers/formats'
import { MAX_LOAN_AMOUNT, MIN_LOAN_AMOUNT } from '@/core/tables/choices'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { type Dimensions, makeStyle, useDimensions } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'
import { CircularSlider } from '@/ui/sliders/CircularSlider'
import { Text } from '@/ui/Text'
import { DEFAULT_THRESHOLD, getStepMap, type AmountRanges } from './amountSteps'

type LoanAmountSliderProps = {
  /** The position of the handle. The caller stores it. */
  value: number | string
  onChange: (position: number, amount: number) => void
  /**
   * Called with `false` when a finger grabs the handle, and with `true` when it lets go. The screen must not scroll in
   * between.
   */
  setScrollable?: (isScrollable: boolean) => void
  threshold?: AmountRanges
}

/** Shows a round slider for the loan amount. The larger the amount, the larger the steps. */
export const LoanAmountSlider = memo(function LoanAmountSlider({
  value,
  onChange,
  setScrollable,
  threshold = DEFAULT_THRESHOLD,
}: LoanAmountSliderProps) {
  const t = useTexts('loanRequest')
  const style = useStyle()
  const { radius, strokeWidth } = getDialSize(useDimensions())
  const steps = useMemo(() => getStepMap(threshold), [threshold])
  const top = Math.min(threshold.at(-1)?.[2] ?? MAX_LOAN_AMOUNT, MAX_LOAN_AMOUNT)
  const last = steps.length - 1
  const position = Number(value)
  return (
    <View>
      <View style={style.dial}>
        <CircularSlider
          label={t('how_much_loan_amount_title')}
          valueText={`HK$ ${formatAmount(steps[Math.max(1, position)] ?? top)}`}
          min={1}
          max={last}
          step={1}
          value={position}
          radius={radius}
          strokeWidth={strokeWidth}
          onMoveStart={() => {
            setScrollable?.(false)
            dismissKeyboard()
          }}
          onMoveEnd={() => setScrollable?.(true)}
          onChange={next => onChange(next, steps[next] || top)}
        >
          <Money heaps={COINS.filter(({ share }) => position >= last * share).length} />
        </CircularSlider>
      </View>
      <LoanAmountSliderRangeText min={MIN_LOAN_AMOUNT} max={top} />
    </View>
  )
})

/**
 * The animations that are added as the amount grows. `share` is the part of the slider's range from which each one
 * shows.
 */
const COINS = [
  { source: Coins1, share: 0.05 },
  { source: Coins2, share: 0.2 },
  { source: Coins3, share: 0.4 },
  { source: Coins4, share: 0.6 },
  { source: Coins5, share: 0.8 },
  { source: Coins6, share: 0.9 },
]

const Money = memo(function Money({ heaps }: { heaps: number }) {
  const style = useStyle()
  return (
    <>
      {COINS.slice(0, heaps).map(({ source, share }) => (
        <Lottie key={share} source={source} style={style.coins} />
      ))}
      <Lottie testID="moneyBag" source={MoneyBag} style={style.bag} />
    </>
  )
})

type Range = { min: number; max: number }

const LoanAmountSliderRangeText = memo(function LoanAmountSliderRangeText({ min, max }: Range) {
  const style = useStyle()
  return (
    <View style={style.range}>
      {[min, max].map((amount, index) => (
        <Text key={index} size={12} color={COLORS.gray_800}>
          HK$ {formatAmount(amount)}
        </Text>
      ))}
    </View>
  )
})

const MAX_HEIGHT = 420
const HEIGHT_OF_WIDTH = 0.65
/** The animations are designed for a slider of this width. */
const DESIGN_WIDTH = 375

/** Returns the size of the slider. On a tablet in landscape it is narrower than the form, because the screen is low. */
function getDialSize({ formWidth, responsiveSize }: Dimensions) {
  const strokeWidth = responsiveSize(24)
  const width = Math.min(formWidth, Math.max(MAX_HEIGHT / HEIGHT_OF_WIDTH, responsiveSize(DESIGN_WIDTH)))
  return { width, strokeWidth, radius: (width - (responsiveSize(54) + 2 * strokeWidth)) / 2 }
}

/** The ends of the arc lie `radius + GROUND` points below the top of its content. */
const GROUND = 28

const useStyle = makeStyle(dimensions => {
  const { formWidth, responsiveSize } = dimensions
  const { width, radius } = getDialSize(dimensions)
  const ground = radius + GROUND
  return {
    dial: { width: formWidth, height: width * HEIGHT_OF_WIDTH },
    /** Puts the ground of each animation on the level of the arc's ends. */
    coins: {
      position: 'absolute',
      top: ground - responsiveSize(164.5),
      width: formWidth,
      height: responsiveSize(180),
    },
    bag: {
      position: 'absolute',
      top: ground - responsiveSize(134.5),
      left: (formWidth - responsiveSize(250)) / 2 + responsiveSize(70),
      width: responsiveSize(250),
      height: responsiveSize(145),
    },
    range: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      alignSelf: 'center',
      width,
      marginTop: -12,
      paddingHorizontal: 20,
    },
  }
})
