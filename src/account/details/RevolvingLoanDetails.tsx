import { useRoute, type RouteProp } from '@react-navigation/native'
import { useEffect } from 'react'
import { View } from 'react-native'
import { useRoomForAccount } from '@/account/header/accountHeader'
import { showSuspendedNotice } from '@/account/home/suspendedNotice'
import { activeAccountSelector, setActiveAccount } from '@/account/zolvaSlice'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { goBack, navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { FormFooter } from '@/forms/kit/FormFooter'
import { i18n, useTexts } from '@/i18n/translator'
import { InfoButton } from '@/shared/notices/InfoButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Text } from '@/ui/Text'
import { accountFigures } from './accountFigures'
import { CreditGauge } from './CreditGauge'
import { DetailsMenu } from './DetailsMenu'

declare module '@/core/navigation' {
  interface RouteParams {
    RevolvingLoanDetails: { loanAccountNo?: string } | undefined
  }
}

/** All figures of the account that the header names. */
export function RevolvingLoanDetails() {
  const style = useStyle()
  const t = useTexts('revolvingLoan')
  const account = useAppSelector(activeAccountSelector)
  const { params } = useRoute<RouteProp<{ RevolvingLoanDetails?: { loanAccountNo?: string } }>>()
  // A link can ask for the same account once more, after the customer has chosen another.
  useEffect(() => {
    const account = store.getState().zolva.activeAccounts.find(({ account }) => account === params?.loanAccountNo)
    if (account) store.dispatch(setActiveAccount(account))
  }, [params])
  const { availableCreditLimit = 0, creditLimit = 0 } = account?.balanceModel ?? {}
  return (
    <ScrollContainer
      roundedTopMargin={useRoomForAccount()}
      paddingForTablet
      noFooterSpacing
      contentContainerStyle={style.content}
      footer={
        <FormFooter
          buttonOnly
          buttonLabel={t('fund_transfer')}
          onPress={() => transfer(account, availableCreditLimit)}
        />
      }
    >
      <CreditGauge available={availableCreditLimit} limit={creditLimit} />
      {account?.balanceModel && <Figures account={account} />}
      <DetailsMenu hasAutoPay={account?.repaymentMethod === 'AP'} />
    </ScrollContainer>
  )
}

function Figures({ account }: { account: ZolvaAccount }) {
  const style = useStyle()
  const t = useTexts()
  return (
    <View style={style.figures}>
      {accountFigures(account, t).map(({ label, value, hint }) => (
        <View key={label} style={style.cell}>
          <View style={style.label}>
            <Text size={12} color={COLORS.gray_700} align="center">
              {t(label)}
            </Text>
            {hint && <InfoButton header={label} message={hint} button="revolvingLoan:ok_got" />}
          </View>
          <Text variant="bold" align="center">
            {value}
          </Text>
        </View>
      ))}
    </View>
  )
}

const LEAST_TRANSFER = 100

function transfer(account: ZolvaAccount | null, available: number) {
  if (account?.accountStatus === 'SUSPENDED') return showSuspendedNotice()
  if (available >= LEAST_TRANSFER) return navigate(ROUTES.FundTransfer)
  navigate(ROUTES.PopUp, {
    header: i18n.t('revolvingLoan:lack_balance'),
    message: i18n.t('revolvingLoan:lack_balance_hint'),
    primaryBtnTitle: i18n.t('revolvingLoan:improve_balance'),
    primaryBtnOnClick() {
      goBack()
      navigate(ROUTES.IncreaseCreditLimit)
    },
    secondaryBtnTitle: i18n.t('revolvingLoan:go_back'),
    secondaryBtnOnClick: () => navigate(ROUTES.ZolvaHome),
    showCloseIcon: true,
  })
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  /** Clear of the footer. */
  content: { paddingBottom: responsiveSize(72) },
  figures: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginHorizontal: 20,
    paddingVertical: responsiveSize(8),
    borderRadius: 20,
    backgroundColor: COLORS.gray_100,
  },
  cell: { width: '50%', alignItems: 'center', paddingHorizontal: 4, paddingVertical: responsiveSize(8) },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
}))
