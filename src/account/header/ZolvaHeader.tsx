import type { StackHeaderProps } from '@react-navigation/stack'
import { useEffect, type RefObject } from 'react'
import { View } from 'react-native'
import { useAccountRefresh } from '@/account/activeAccount/useAccountRefresh'
import { creditOf } from '@/account/home/credit'
import { isOverdueSelector, instalmentToRepaySelector } from '@/account/repayment/accountToRepay'
import {
  activeAccountSelector,
  activeAccountsSelector,
  activeInstallmentAccountsSelector,
  setActiveAccount,
  setActiveInstallmentAccount,
  setPreselectAccountNo,
  setSelectedAccount,
} from '@/account/zolvaSlice'
import { store, useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { neverScrolls } from '@/platform/neverScrolls'
import { makeStyle } from '@/ui/dimensions'
import { Header } from '@/ui/frame/Header'
import { RIPPLE_TOP, RippleWrapper } from '@/ui/frame/RippleWrapper'
import { AmountBox, WordBox, ZolvaDropdown } from './ZolvaDropdown'

export type ZolvaHeaderOptions = {
  /** Shows an amount below the account: the credit limit, or how much of it is available. */
  figure?: 'limit' | 'available'
  /** The customer can choose instalment loans too. */
  showInstallmentAccounts?: boolean
  showOverDue?: boolean
  /** The box with the account number, for a guide that points at it. */
  accountBox?: RefObject<View | null>
}

/** The header of a screen about one account. The customer can choose another account in it, and the screen follows. */
export function ZolvaHeader({
  figure,
  showInstallmentAccounts = false,
  showOverDue = false,
  accountBox,
  ...bar
}: StackHeaderProps & ZolvaHeaderOptions) {
  const style = useStyle()
  const t = useTexts('zolva')
  const active = useAppSelector(activeAccountSelector)
  const accounts = useAppSelector(activeAccountsSelector)
  const installment = useAppSelector(instalmentToRepaySelector)
  const installments = useAppSelector(activeInstallmentAccountsSelector)
  const { loanAccountNo } = (bar.route.params ?? {}) as { loanAccountNo?: string }

  useEffect(() => {
    store.dispatch(setSelectedAccount(loanAccountNo))
    store.dispatch(setActiveInstallmentAccount(null))
  }, [loanAccountNo])
  // After a repayment in their bank's app, the customer comes back and sees the new balance.
  useAccountRefresh()

  function choose(number: string) {
    const account = accounts.find(({ account }) => account === number)
    if (account) store.dispatch(setActiveAccount(account))
    store.dispatch(setActiveInstallmentAccount(installments.find(({ account }) => account === number) ?? null))
    store.dispatch(setPreselectAccountNo(''))
  }

  const shown = (showInstallmentAccounts && installment) || active
  const isOverdue = useAppSelector(isOverdueSelector)
  return (
    <Header {...bar}>
      <View style={style.under}>
        <RippleWrapper style={style.ripple} />
        <View style={style.boxes}>
          <ZolvaDropdown
            ref={accountBox}
            title={t(showInstallmentAccounts ? 'ln_acct_no' : 'zolva_acc_no')}
            label={t('ln_acct_no')}
            account={shown?.account}
            accounts={showInstallmentAccounts ? [...accounts, ...installments] : accounts}
            onPick={choose}
          />
          {figure === 'limit' && <AmountBox title={t('ex_cre_amount')} amount={creditOf(active).limit} />}
          {figure === 'available' && <AmountBox title={t('av_cre_amount')} amount={creditOf(active).available} />}
          {showOverDue && isOverdue && <WordBox>{t('overdue')}</WordBox>}
        </View>
      </View>
    </Header>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth, HEADER_HEIGHT }) => ({
  under: neverScrolls,
  ripple: { top: RIPPLE_TOP.top - HEADER_HEIGHT },
  boxes: { alignItems: 'center', alignSelf: 'center', width: isTablet ? formWidth : '100%' },
}))
