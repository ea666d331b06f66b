import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState, type RefObject } from 'react'
import { Animated, View } from 'react-native'
import { isSuspended } from '@/account/activeAccount/suspended'
import { AccountDropdown } from '@/account/header/AccountDropdown'
import { activeAccountSelector, eyeAmountShowSelector } from '@/account/zolvaSlice'
import BalanceBarAnimation from '@/assets/animations/BalanceBarAnimation.json'
import { ChevronRightIcon } from '@/assets/icons/ChevronRightIcon'
import { AmountVisibilitySwitch } from '@/account/header/AmountVisibilitySwitch'
import { QrCodeIcon } from '@/assets/icons/QrCodeIcon'
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { useNativeDriver } from '@/platform/nativeDriver'
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { RippleWrapper } from '@/ui/frame/RippleWrapper'
import { Lottie } from '@/ui/Lottie'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'
import { getAccountCredit, getAvailableShare, formatCreditAmount } from './credit'
import { TransferButton } from './TransferButton'

/** The refs of the parts of `ZolvaCard` that the tutorial points at. */
export type CardTutorialTargets = Record<
  'repaymentQR' | 'availableCreditLimit' | 'creditLimit' | 'fundTransfer',
  RefObject<View | null>
>

type ZolvaCardProps = {
  targets: CardTutorialTargets
  /** The tutorial explains the amounts, so they are shown even if the customer has hidden them. */
  isTutorialVisible: boolean
}

/** Shows the available credit, with buttons for a repayment, a transfer and the details. */
export function ZolvaCard({ targets, isTutorialVisible }: ZolvaCardProps) {
  const style = useStyle()
  const t = useTexts('zolvaHome')
  const { responsiveSize } = useDimensions()
  const account = useAppSelector(activeAccountSelector)
  const isShown = !!useAppSelector(eyeAmountShowSelector)
  const credit = getAccountCredit(account)
  const amount = (figure?: number) => formatCreditAmount(figure, isShown || isTutorialVisible)
  return (
    <View style={style.card}>
      <RippleWrapper style={style.rings} />
      <View style={style.header}>
        <DebouncedPressable
          ref={targets.repaymentQR}
          aria-label={t('repayment_qr_code').replace('\n', ' ')}
          hitSlop={4}
          style={style.code}
          onPress={() => navigate(ROUTES.Repayment)}
        >
          <QrCodeIcon width={responsiveSize(28)} color={COLORS.primary} />
        </DebouncedPressable>
        <AccountDropdown />
      </View>
      <View style={style.line}>
        <Text variant="semi-bold" size={16} color={COLORS.white}>
          HK$
        </Text>
        <AmountVisibilitySwitch width={responsiveSize(20)} color={COLORS.white} />
      </View>
      <Text {...useInitialFocus()} role="heading" color={COLORS.white}>
        {t('available_credit_limit')}
      </Text>
      <View ref={targets.availableCreditLimit} collapsable={false} style={style.hug}>
        <Text variant="black" size={32} lineHeight={1.2} color={COLORS.white}>
          {amount(credit.available)}
        </Text>
      </View>
      {credit.available !== undefined && <BalanceBar share={getAvailableShare(credit)} />}
      <View ref={targets.creditLimit} collapsable={false} style={style.hug}>
        <Text variant="semi-bold" size={16} color={COLORS.white}>
          {`/${amount(credit.limit)} `}
        </Text>
      </View>
      <DebouncedPressable
        hitSlop={HIT_SLOP}
        style={[style.line, style.hug]}
        onPress={() => navigate(ROUTES.RevolvingLoanDetails)}
      >
        <Text variant="bold" color={COLORS.white} uppercase>
          {t('detail')}
        </Text>
        <ChevronRightIcon width={responsiveSize(16)} color={COLORS.white} />
      </DebouncedPressable>
      <View style={style.transfer}>
        <TransferButton tutorialTarget={targets.fundTransfer} isSuspended={isSuspended(account)} />
      </View>
    </View>
  )
}

const FILLS_IN_MS = 1000

/**
 * Shows a bar for the share of the credit limit that is available. The bar fills when the screen opens, and moves when
 * the share changes.
 */
function BalanceBar({ share }: { share: number }) {
  const style = useStyle()
  const [progress] = useState(() => new Animated.Value(0))
  useFocusEffect(
    useCallback(() => {
      const growth = Animated.timing(progress, { toValue: share, duration: FILLS_IN_MS, useNativeDriver })
      growth.start()
      return () => growth.stop()
    }, [progress, share]),
  )
  return <Lottie source={BalanceBarAnimation} progress={progress} autoPlay={false} loop={false} style={style.bar} />
}

const useStyle = makeStyle(({ responsiveSize, isTablet }) => {
  const bar = responsiveSize(isTablet ? 200 : 110)
  return {
    card: {
      marginHorizontal: responsiveSize(20),
      padding: responsiveSize(16),
      borderRadius: 24,
      ...clipWithoutScrolling,
      backgroundColor: COLORS.primary,
    },
    rings: { top: 10, transform: [{ translateX: '20%' }] },
    /** Above the transfer button, whose transparent corner would otherwise take the presses on the account number. */
    header: {
      zIndex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginBottom: 4,
      pointerEvents: 'box-none',
    },
    code: {
      width: responsiveSize(isTablet ? 60 : 44),
      height: responsiveSize(isTablet ? 60 : 44),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 12,
      backgroundColor: COLORS.white,
    },
    line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    hug: { alignSelf: 'flex-start' },
    bar: { width: bar, height: (bar * 4) / 110, marginVertical: 6 },
    transfer: { position: 'absolute', right: responsiveSize(-6), bottom: responsiveSize(-10) },
  }
})
