import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { getAvailableShare, formatCreditAmount, type AccountCredit } from '@/account/home/credit'
import { accountActiveSelector, eyeAmountShowSelector } from '@/account/zolvaSlice'
import { AmountVisibilitySwitch } from '@/account/header/AmountVisibilitySwitch'
import { QrCodeIcon } from '@/assets/icons/QrCodeIcon'
import { Defs, LinearGradient, Path, Stop, Svg } from '@/assets/shapes'
import { formatExactAmount } from '@/core/helpers/formats'
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { useReducedMotion } from '@/ui/useReducedMotion'

/** Shows a half ring, filled by the share of the credit limit that is available, and both amounts. */
export function CreditGauge({ available, limit }: AccountCredit) {
  const style = useStyle()
  const t = useTexts('revolvingLoan')
  const { responsiveSize } = useDimensions()
  const isShown = !!useAppSelector(eyeAmountShowSelector)
  const amount = (figure?: number) => formatCreditAmount(figure, isShown, formatExactAmount)
  return (
    <View style={style.gauge}>
      <HalfRing share={getAvailableShare({ available, limit })} />
      <View style={style.range}>
        <Text size={12} color={COLORS.gray_800}>
          0%
        </Text>
        <Text size={12} color={COLORS.gray_800}>
          100%
        </Text>
      </View>
      <View style={style.middle}>
        {useAppSelector(accountActiveSelector) && (
          <DebouncedPressable
            aria-label={t('menuRepayment')}
            hitSlop={HIT_SLOP}
            onPress={() => navigate(ROUTES.Repayment)}
          >
            <QrCodeIcon width={responsiveSize(25)} />
          </DebouncedPressable>
        )}
        <Text variant="black" size={12} color={COLORS.gray_900}>
          {t('revolvingLoan_subhead')}
        </Text>
        <View style={style.line}>
          <Text variant="bold">HK$</Text>
          <Text variant="black" size={26} lineHeight={1.3}>
            {amount(available)}
          </Text>
          <AmountVisibilitySwitch width={responsiveSize(25)} />
        </View>
        <Text size={12} color={COLORS.gray_700}>
          /{amount(limit)}
        </Text>
      </View>
    </View>
  )
}

const FILLS_IN_MS = 320

/**
 * Returns a number that grows from 0 to 1 after the screen has opened. With reduced motion it is 1 at once. It follows
 * the clock, so it takes no longer on a slow phone.
 */
function useSweep() {
  const isStill = useReducedMotion()
  const [sweep, setSweep] = useState(0)
  useEffect(() => {
    const start = performance.now()
    const timer = setInterval(() => {
      const part = Math.min(1, (performance.now() - start) / FILLS_IN_MS)
      setSweep(part)
      if (part === 1) clearInterval(timer)
    }, 16)
    return () => clearInterval(timer)
  }, [])
  return isStill ? 1 : sweep
}

const RADIUS = 100
const STROKE = 12
const ARC = `M${STROKE / 2} ${RADIUS + STROKE / 2}a${RADIUS} ${RADIUS} 0 0 1 ${2 * RADIUS} 0`
const COLOURS = [0, 20, 40, 60, 80, 100] as const

function HalfRing({ share }: { share: number }) {
  const filled = share * useSweep()
  const width = 2 * RADIUS + STROKE
  const length = Math.PI * RADIUS
  const line = { d: ARC, fill: 'none', strokeWidth: STROKE, strokeLinecap: 'round' } as const
  return (
    <Svg width="100%" height="100%" viewBox={`0 0 ${width} ${RADIUS + STROKE}`}>
      <Defs>
        <LinearGradient id="gradient" gradientUnits="userSpaceOnUse" x1={0} y1={RADIUS} x2={width} y2={0}>
          {COLOURS.map(part => (
            <Stop key={part} offset={part / 100} stopColor={COLORS[`LinearGradient_${part}`]} />
          ))}
        </LinearGradient>
      </Defs>
      <Path {...line} stroke={COLORS.gray_300} />
      {filled > 0 && <Path {...line} stroke="url(#gradient)" strokeDasharray={`${length * filled} ${2 * length}`} />}
    </Svg>
  )
}

const useStyle = makeStyle(({ formWidth, height, responsiveSize }) => {
  // Limited by the height, so that the amounts below stay visible on a tablet in landscape.
  const width = Math.min(formWidth - responsiveSize(54), height * 0.55)
  return {
    gauge: { alignSelf: 'center', width, height: width * 0.53, marginBottom: responsiveSize(28) },
    range: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 4 },
    middle: { position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'center' },
    line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  }
})
