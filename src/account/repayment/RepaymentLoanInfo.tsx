import { View } from 'react-native'
import { FigureGrid, type Figure } from '@/account/details/FigureGrid'
import { formatDateWithHyphen, formatDollars } from '@/core/helpers/formats'
import { Separator } from '@/forms/kit/Separator'
import { textKey, useTexts, type Translate } from '@/i18n/translator'
import { HomeCarousel } from '@/shared/banners/HomeCarousel'
import { InfoButton } from '@/shared/notices/InfoButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import type { RepaymentAccountInfo, RepaymentMethod } from './repaymentSlice'
import { useRepaymentLimits } from './useRepaymentLimits'

type RepaymentLoanInfoProps = {
  repaymentMethod?: RepaymentMethod
  rpyAccountInfo?: RepaymentAccountInfo
  overdue: boolean
}

/** Shows what the customer owes on the loan, notes about the repayment method, and banners. */
export function RepaymentLoanInfo({ repaymentMethod, rpyAccountInfo, overdue }: RepaymentLoanInfoProps) {
  const style = useStyle()
  const t = useTexts('repayment')
  return (
    <View style={style.body}>
      <Text variant="bold" style={style.text}>
        {t('account_details')}
      </Text>
      <FigureGrid figures={loanFigures(rpyAccountInfo, overdue, t)} />
      <Separator style={style.line} />
      <Notes method={repaymentMethod} />
      <HomeCarousel showHeading={false} hideIfEmpty={false} isRepaymentScreen />
    </View>
  )
}

const day = (date?: string) => formatDateWithHyphen(date) || 'N/A'

function loanFigures(
  account: RepaymentAccountInfo | undefined,
  isOverdue: boolean,
  t: Translate<'repayment'>,
): Figure[] {
  const { revolvingLoanFlag: isRevolving, accountStatus, loanAccountNo } = account ?? {}
  const loan = isRevolving ? account?.revolvingLoan : account?.installmentLoan
  const standing = loan?.defaultRepaymentMethod
  const due = {
    label: t('loan_account_info.current_due_amount'),
    value: formatDollars(loan?.accountBalance),
    isOverdue,
    info: (
      <InfoButton
        header="repayment:loan_account_info.hint_account_balance_header"
        message={`repayment:loan_account_info.hint_account_balance_description_${isRevolving ? 'RL' : 'IL'}`}
        button="repayment:loan_account_info.hint_account_btn"
      />
    ),
  }
  const dates = [
    { label: t('loan_account_info.payment_due_date'), value: day(loan?.paymentDueDate) },
    { label: t('loan_account_info.previous_payment_date'), value: day(loan?.previousPaymentDate) },
  ]
  const method = {
    label: t('loan_account_info.default_repayment_methods'),
    value: standing ? t(textKey(`repayment:repayment_methods.${standing}`)) : isRevolving ? 'N/A' : '',
    info: (
      <InfoButton
        header="repayment:loan_account_info.hint_repayment_method_header"
        message="repayment:loan_account_info.hint_repayment_method_description"
        values={{ loanAccountNo }}
        button="repayment:loan_account_info.hint_repayment_method_btn"
      />
    ),
  }
  if (!isRevolving) {
    const { loanAmount, monthlyInst } = account?.installmentLoan ?? {}
    return [
      due,
      { label: t('loan_account_info.loan_amount'), value: formatDollars(loanAmount) },
      { label: t('loan_account_info.monthly_instalment'), value: formatDollars(monthlyInst) },
      ...dates,
      method,
    ]
  }
  return [
    due,
    { label: t('loan_account_info.min_pay'), value: formatDollars(account?.revolvingLoan?.minPayAmount), isOverdue },
    ...dates,
    {
      label: t('loan_account_info.account_status'),
      value: accountStatus ? t(textKey(`repayment:loan_account_info.${accountStatus}`)) : 'N/A',
    },
    method,
  ]
}

const MOST_NOTES = 8

function Notes({ method }: { method?: RepaymentMethod }) {
  const style = useStyle()
  const t = useTexts('repayment')
  const { formattedMinLimit: minAmountLimit, formattedMaxLimit: maxAmountLimit } = useRepaymentLimits(method)
  const notes = Array.from({ length: MOST_NOTES }, (_, index) => {
    const key = `loan_account_info.${method}_disclaimer${index + 1}`
    const note = t(textKey(`repayment:${key}`), { minAmountLimit, maxAmountLimit })
    // The translator returns the key if the method has no such note.
    return note === key ? [] : note
  }).flat()
  return (
    <View style={style.text}>
      <Text size={12} color={COLORS.gray_700}>
        {t('loan_account_info.note')}
      </Text>
      {notes.map((note, index) => (
        <Text key={index} size={10} color={COLORS.gray_700}>
          {index + 1}. {note}
        </Text>
      ))}
    </View>
  )
}

const useStyle = makeStyle(({ formWidth, responsiveSize }) => ({
  body: { alignSelf: 'center', width: formWidth, paddingTop: 10, paddingBottom: 24 },
  text: { marginHorizontal: 20, marginBottom: 8 },
  line: { marginVertical: responsiveSize(10) },
}))
