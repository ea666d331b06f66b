import { useRoute, type RouteProp } from '@react-navigation/native'
import { useEffect } from 'react'
import { navigateToZolvaHome } from '@/account/accountHome'
import { useAccountHeaderMargin } from '@/account/header/accountHeader'
import { getAccountCredit } from '@/account/home/credit'
import { alertIfTransferBlocked } from '@/account/transfer/alertIfTransferBlocked'
import { accountActiveSelector, activeAccountSelector, setActiveAccount } from '@/account/zolvaSlice'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { goBack, navigate, navigationRef } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { MIN_TRANSFER_AMOUNT } from '@/core/tables/choices'
import { ROUTES } from '@/core/tables/routes'
import { FormFooter } from '@/forms/kit/FormFooter'
import { i18n, useTexts } from '@/i18n/translator'
import { InfoButton } from '@/shared/notices/InfoButton'
import { makeStyle } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { getAccountFigures } from './accountFigures'
import { CreditGauge } from './CreditGauge'
import { AccountActions } from './AccountActions'
import { FigureGrid } from './FigureGrid'

declare module '@/core/navigation' {
  interface RouteParams {
    RevolvingLoanDetails: { loanAccountNo?: string } | undefined
  }
}

/** Shows the credit, the amounts and the dates of the active account. */
export function RevolvingLoanDetails() {
  const style = useStyle()
  const t = useTexts('revolvingLoan')
  const account = useAppSelector(activeAccountSelector)
  // Before the activation the customer can only read this screen. A link can open it that early.
  const isInEffect = useAppSelector(accountActiveSelector)
  const { params } = useRoute<RouteProp<{ RevolvingLoanDetails?: { loanAccountNo?: string } }>>()
  // A link shows its own account, even if the customer has chosen another one since the last link.
  useEffect(() => {
    const account = store.getState().zolva.activeAccounts.find(({ account }) => account === params?.loanAccountNo)
    if (account) store.dispatch(setActiveAccount(account))
  }, [params])
  const credit = getAccountCredit(account)
  return (
    <ScrollContainer
      roundedTopMargin={useAccountHeaderMargin()}
      paddingForTablet
      noFooterSpacing
      contentContainerStyle={style.content}
      footer={
        isInEffect && <FormFooter buttonOnly buttonLabel={t('fund_transfer')} onPress={() => transfer(account)} />
      }
    >
      <CreditGauge {...credit} />
      {account?.balanceModel && <Figures account={account} />}
      {isInEffect && <AccountActions hasAutoPay={account?.repaymentMethod === 'AP'} />}
    </ScrollContainer>
  )
}

function Figures({ account }: { account: ZolvaAccount }) {
  const t = useTexts()
  return (
    <FigureGrid
      figures={getAccountFigures(account, t).map(({ label, value, hint }) => ({
        label: t(label),
        value,
        info: hint && <InfoButton header={label} message={hint} button="revolvingLoan:ok_got" />,
      }))}
    />
  )
}

function transfer(account: ZolvaAccount | null) {
  if (alertIfTransferBlocked(account)) return
  const { available = 0 } = getAccountCredit(account)
  if (available >= MIN_TRANSFER_AMOUNT) return navigate(ROUTES.FundTransfer)
  navigate(ROUTES.PopUp, {
    header: i18n.t('revolvingLoan:lack_balance'),
    message: i18n.t('revolvingLoan:lack_balance_hint'),
    primaryBtnTitle: i18n.t('revolvingLoan:improve_balance'),
    primaryBtnOnClick() {
      goBack()
      navigate(ROUTES.IncreaseCreditLimit)
    },
    secondaryBtnTitle: i18n.t('revolvingLoan:go_back'),
    secondaryBtnOnClick: () => navigateToZolvaHome(navigationRef),
    showCloseIcon: true,
  })
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  /** Leaves space for the footer. */
  content: { paddingBottom: responsiveSize(72) },
}))
