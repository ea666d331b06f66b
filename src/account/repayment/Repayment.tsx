import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useAccountHeaderMargin } from '@/account/header/accountHeader'
import { useOnScreenReturn } from '@/account/home/useOnScreenVisit'
import { activeAccountSelector, setActiveInstallmentAccount } from '@/account/zolvaSlice'
import MoreAboveAnimation from '@/assets/animations/MoreAboveAnimation.json'
import MoreBelowAnimation from '@/assets/animations/MoreBelowAnimation.json'
import { isScreenInFront } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { RetryNotice } from '@/ui/feedback/RetryPage'
import { Container } from '@/ui/frame/Container'
import { Lottie } from '@/ui/Lottie'
import { isOverdueSelector, accountNoToRepaySelector, instalmentToRepaySelector } from './accountToRepay'
import { getInitialMethod } from './repaymentCode'
import { RepaymentLoanInfo } from './RepaymentLoanInfo'
import { RepaymentQR } from './RepaymentQR'
import {
  getRepaymentInfo,
  getRepaymentSysConfig,
  isRepaymentInfoMissingSelector,
  isSettledSelector,
  leaveRepayment,
  repaymentInfoSelector,
  repaymentMethodSelector,
  updateRepaymentMethod,
} from './repaymentSlice'
import { StickyScrollView } from './StickyScrollView'

/**
 * Shows the repayment screen: a code to pay with, and below it what the customer owes. The loan is the one in the
 * header.
 */
export function Repayment() {
  const style = useStyle()
  const { account, method } = useRepaidAccount()
  const isOverdue = useAppSelector(isOverdueSelector)
  const isMissing = useAppSelector(isRepaymentInfoMissingSelector) && !account
  const [isSticky, setSticky] = useState(false)
  const room = useAccountHeaderMargin(isOverdue ? 2 : 1)
  if (isMissing) {
    return (
      <Container roundedTopMargin={room} paddingForTablet>
        <RetryNotice onRetry={() => store.dispatch(getRepaymentInfo())} />
      </Container>
    )
  }
  return (
    <Container roundedTopMargin={room}>
      <StickyScrollView
        stickyThreshold={style.threshold.height}
        onStickyChange={setSticky}
        headerSection={
          <View style={style.header}>
            <RepaymentQR closeToBottom={isSticky} repaymentMethodValue={method} rpyAccountInfo={account} />
            <SeparatorRounded />
            <View style={style.more}>
              <Lottie source={isSticky ? MoreAboveAnimation : MoreBelowAnimation} loop style={style.arrows} />
            </View>
          </View>
        }
        bodySection={<RepaymentLoanInfo repaymentMethod={method} rpyAccountInfo={account} overdue={isOverdue} />}
      />
    </Container>
  )
}

/** Loads the repayment data of the loan in the header. Returns the data and the repayment method to begin with. */
function useRepaidAccount() {
  const number = useAppSelector(accountNoToRepaySelector)
  const info = useAppSelector(repaymentInfoSelector)
  const chosen = useAppSelector(repaymentMethodSelector)
  const account = info?.data.find(({ loanAccountNo }) => loanAccountNo === number)
  const method = getInitialMethod(account, chosen)

  // Each visit begins with the revolving loan.
  useEffect(() => {
    store.dispatch(setActiveInstallmentAccount(null))
    store.dispatch(getRepaymentSysConfig())
    return () => {
      // The screen unmounts after its closing animation. The account area is mounted twice, so the other repayment
      // screen may be in front by then.
      if (isScreenInFront(ROUTES.Repayment)) return
      store.dispatch(setActiveInstallmentAccount(null))
      store.dispatch(leaveRepayment())
    }
  }, [])
  const revolving = useAppSelector(activeAccountSelector)
  const instalment = useAppSelector(instalmentToRepaySelector)
  useEffect(() => void store.dispatch(getRepaymentInfo()), [revolving, instalment])
  // The account area is mounted twice. The other repayment screen may have cleared the data meanwhile.
  useOnScreenReturn(() => {
    if (isSettledSelector(store.getState())) return
    store.dispatch(getRepaymentSysConfig())
    store.dispatch(getRepaymentInfo())
  })

  useEffect(() => {
    if (!chosen && method) store.dispatch(updateRepaymentMethod(method))
  }, [chosen, method])
  return { account, method }
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  threshold: { height: responsiveSize(200) },
  header: { backgroundColor: COLORS.white },
  more: { position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'center', pointerEvents: 'none' },
  arrows: { width: responsiveSize(36), height: responsiveSize(24) },
}))
