import type { StackHeaderProps } from '@react-navigation/stack'
import { useEffect, type RefObject } from 'react'
import { View } from 'react-native'
import { useRefreshAccountOnForeground } from '@/account/activeAccount/useRefreshAccountOnForeground'
import { getAccountCredit } from '@/account/home/credit'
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
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { makeStyle } from '@/ui/dimensions'
import { Header } from '@/ui/frame/Header'
import { RIPPLE_TOP, RippleWrapper } from '@/ui/frame/RippleWrapper'
import { HeaderAmount, HeaderNotice, ZolvaDropdown } from './ZolvaDropdown'

export type ZolvaHeaderOptions = {
  /** Shows an amount below the account number: the credit limit, or how much of it is available. */
  amount?: 'limit' | 'available'
  /** Lists instalment loans too, so that the customer can choose one. */
  showInstallmentAccounts?: boolean
  /** Shows a label if the account is overdue. */
  showOverDue?: boolean
  /** The ref of the account number, for a tutorial that points at it. */
  accountRef?: RefObject<View | null>
}

/**
 * Shows the header of a screen about one account, with the account number. The customer can choose another account
 * there.
 */
export function ZolvaHeader({
  amount,
  showInstallmentAccounts = false,
  showOverDue = false,
  accountRef,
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
  // The customer may have repaid in their bank's app meanwhile.
  useRefreshAccountOnForeground()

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
            ref={accountRef}
            title={t(showInstallmentAccounts ? 'ln_acct_no' : 'zolva_acc_no')}
            label={t('ln_acct_no')}
            account={shown?.account}
            accounts={showInstallmentAccounts ? [...accounts, ...installments] : accounts}
            onPick={choose}
          />
          {amount === 'limit' && <HeaderAmount title={t('ex_cre_amount')} amount={getAccountCredit(active).limit} />}
          {amount === 'available' && (
            <HeaderAmount title={t('av_cre_amount')} amount={getAccountCredit(active).available} />
          )}
          {showOverDue && isOverdue && <HeaderNotice>{t('overdue')}</HeaderNotice>}
        </View>
      </View>
    </Header>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth, HEADER_HEIGHT }) => ({
  under: clipWithoutScrolling,
  ripple: { top: RIPPLE_TOP.top - HEADER_HEIGHT },
  boxes: { alignItems: 'center', alignSelf: 'center', width: isTablet ? formWidth : '100%' },
}))
