import { StyleSheet, View } from 'react-native'
import { getFormProgress } from '@/core/helpers/sections'
import { navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { StlAuditTrailActionsConstants } from '@/core/tables/auditTrail'
import { ROUTES } from '@/core/tables/routes'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useTexts } from '@/i18n/translator'
import {
  failedDetailRequestSelector,
  getLoanOfferConfirmation,
  loanConfirmationDetailSelector,
  loanDeductionDetailSelector,
  logLoanConfirmAuditTrail,
} from '@/offer/online/stlSlice'
import { formatDollars } from '@/core/helpers/formats'
import { bankAccount, formatInstalment, isCreditLine, parseAmount, formatWithUnit } from '@/offer/signing/loanFigures'
import type { LoanDeductionDetail } from '@/offer/signing/loanShapes'
import type { LoanConfirmationDetail } from '@/offer/signing/types'
import { InfoButton } from '@/shared/notices/InfoButton'
import { RetryPage } from '@/ui/feedback/RetryPage'
import { FigureRow } from '@/shared/rows/FigureRow'
import { Container } from '@/ui/frame/Container'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Text } from '@/ui/Text'

/**
 * Shows the figures of the loan that the borrower is about to sign. If they couldn't be loaded, it offers to try again.
 */
export function LoanSummary() {
  const t = useTexts('loanInformation')
  const detail = useAppSelector(loanConfirmationDetailSelector)
  const deductions = useAppSelector(loanDeductionDetailSelector)
  const failed = useAppSelector(failedDetailRequestSelector)
  if (failed) return <RetryPage onRetry={() => store.dispatch(getLoanOfferConfirmation(failed))} />
  if (!detail.loanACno) return <Container />
  return (
    <ScrollContainer
      shadowTop
      hideRipple
      paddingForTablet
      footer={<FormFooter commits progress={getFormProgress({ current: 3 })} showHints={false} onPress={proceed} />}
    >
      <View style={styles.list}>
        <Figures {...{ detail, deductions }} />
        {!isCreditLine(detail) && (
          <Text size={11} style={styles.note}>
            {t('repay_the_existing_loan_in_full')}
          </Text>
        )}
      </View>
    </ScrollContainer>
  )
}

function proceed() {
  const currentAction = StlAuditTrailActionsConstants.NEXT_BUTTON_LOAN_SUMMARY
  store.dispatch(logLoanConfirmAuditTrail({ currentAction, loanType: 'STL' }))
  navigate(ROUTES.LoanDeclaration)
}

/** The repayment methods that have a translation. */
const REPAYMENT_METHODS = ['AP', 'AP_SWAP', 'CA', 'CQ'] as const

type FiguresProps = { detail: LoanConfirmationDetail; deductions: LoanDeductionDetail }

function Figures({ detail, deductions }: FiguresProps) {
  const t = useTexts('loanInformation')
  const [loanAmount, netDisburseAmt] = [parseAmount(detail.loanAmount), parseAmount(deductions.netDisburseAmt ?? 0)]
  const { numberOfInstalment, annualInterestRateBInPercentage: rate, repaymentMethod } = detail
  const {
    bankAccountForWidthdrawal: paidTo,
    bankNameForWidthdrawal,
    bankAccountForDDA: paidFrom,
    bankNameForDDA,
  } = detail
  const isLine = isCreditLine(detail)
  const method = REPAYMENT_METHODS.find(code => code === repaymentMethod)
  const kept = isLine ? 'annual_fee' : 'deductions_for_sub_total'
  return (
    <>
      <FigureRow bar label={t('borrower')} value={detail.borrowerName} />
      <FigureRow bar label={t(isLine ? 'credit_limit' : 'loan_amount')} value={formatDollars(loanAmount, 0)} />
      {(isLine || loanAmount > netDisburseAmt) && (
        <FigureRow
          bar
          label={t(kept)}
          value={formatDollars(deductions.cfTotal, 0)}
          info={<InfoButton header={`loanInformation:${kept}`} onPress={() => showDeductions(kept)} />}
        />
      )}
      {!isLine && netDisburseAmt > 0 && (
        <FigureRow bar label={t('net_disbursement_amount')} value={formatDollars(netDisburseAmt, 0)} />
      )}
      <FigureRow
        bar
        label={t('no_of_instalment(s)')}
        value={formatWithUnit(numberOfInstalment, ` ${t('months_info')}`)}
      />
      <FigureRow bar label={t('interest_rate_per_annum')} value={formatWithUnit(rate, '%')} />
      {!isLine && <FigureRow bar label={t('monthly_instalment')} value={formatInstalment(detail)} />}
      {paidTo && (
        <FigureRow
          bar
          label={t('bank_information_beneficiary_account')}
          value={bankAccount(paidTo, bankNameForWidthdrawal)}
        />
      )}
      {method && <FigureRow bar label={t('repayment_method')} value={t(`repayment_methods.${method}`)} />}
      {paidFrom && (
        <FigureRow bar label={t('bank_information_debit_account')} value={bankAccount(paidFrom, bankNameForDDA)} />
      )}
    </>
  )
}

const showDeductions = (kept: 'annual_fee' | 'deductions_for_sub_total') => navigate(ROUTES.SubTotalPopUp, { kept })

const styles = StyleSheet.create({
  list: { gap: 8, paddingHorizontal: 16, paddingBottom: 70 },
  note: { marginTop: 8 },
})
