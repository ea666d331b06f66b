import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useRoomForAccount } from '@/account/header/accountHeader'
import { useReturns } from '@/account/home/useVisits'
import { activeAccountSelector, setActiveInstallmentAccount } from '@/account/zolvaSlice'
import MoreAboveAnimation from '@/assets/animations/MoreAboveAnimation.json'
import MoreBelowAnimation from '@/assets/animations/MoreBelowAnimation.json'
import { isInFront } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { RetryNotice } from '@/ui/feedback/RetryPage'
import { Container } from '@/ui/frame/Container'
import { Lottie } from '@/ui/Lottie'
import { isOverdueSelector, repaidAccountSelector, repaidInstalmentSelector } from './repaidAccount'
import { methodFor } from './repaymentCode'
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

/** A code to repay the account that the header names, above what is owed on it. */
export function Repayment() {
  const style = useStyle()
  const { account, method } = useRepaidAccount()
  const isOverdue = useAppSelector(isOverdueSelector)
  const isMissing = useAppSelector(isRepaymentInfoMissingSelector) && !account
  const [isSticky, setSticky] = useState(false)
  const room = useRoomForAccount(isOverdue ? 2 : 1)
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

/** What the lender tells of the account on screen, and how it will be paid. */
function useRepaidAccount() {
  const number = useAppSelector(repaidAccountSelector)
  const info = useAppSelector(repaymentInfoSelector)
  const chosen = useAppSelector(repaymentMethodSelector)
  const account = info?.data.find(({ loanAccountNo }) => loanAccountNo === number)
  const method = methodFor(account, chosen)

  // Each visit begins with the revolving loan.
  useEffect(() => {
    store.dispatch(setActiveInstallmentAccount(null))
    store.dispatch(getRepaymentSysConfig())
    return () => {
      // It slides out first, and the same page of the other account area may be in front by then.
      if (isInFront(ROUTES.Repayment)) return
      store.dispatch(setActiveInstallmentAccount(null))
      store.dispatch(leaveRepayment())
    }
  }, [])
  const revolving = useAppSelector(activeAccountSelector)
  const instalment = useAppSelector(repaidInstalmentSelector)
  useEffect(() => void store.dispatch(getRepaymentInfo()), [revolving, instalment])
  // The same page may have been left meanwhile in the account area beside this one, and with it all that was known.
  useReturns(() => {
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
