import { StyleSheet, View } from 'react-native'
import { getLoanPrefix } from '@/core/helpers/loanTypes'
import { useAppSelector } from '@/core/store'
import { FormSection } from '@/forms/kit/FormSection'
import { useLanguage, useTexts } from '@/i18n/translator'
import { LabelledValue } from '@/offer/LabelledValue'
import { getLoanImage, LoanTypeLogo } from '@/offer/LoanTypeLogo'
import { formatDollars } from '@/core/helpers/formats'
import { bankAccount, formatInstalment, isCreditLine, parseAmount, formatWithUnit } from '@/offer/signing/loanFigures'
import { loanConfirmationDetailSelector } from './loanConfirmationSlice'

/** Shows the figures of a branch loan, above the consents. */
export function LoanDetail() {
  const t = useTexts('loanInformation')
  const language = useLanguage()
  const detail = useAppSelector(loanConfirmationDetailSelector)
  const { borrowerName, loanAmount, numberOfInstalment, annualInterestRateBInPercentage } = detail
  const { bankAccountForWidthdrawal: paidTo, bankNameForWidthdrawal } = detail
  const logo = getLoanImage(getLoanPrefix(detail.loanACno), language)
  const isLine = isCreditLine(detail)
  const rate = (
    <LabelledValue label={t('interest_rate_per_annum')} value={formatWithUnit(annualInterestRateBInPercentage, '%')} />
  )
  return (
    <FormSection useFormWidth style={styles.rows}>
      <View style={styles.row}>
        <LabelledValue label={t('borrower')} value={borrowerName} />
        {logo && <LoanTypeLogo source={logo} />}
      </View>
      <View style={styles.row}>
        <LabelledValue
          label={t(isLine ? 'loan_credit_limit' : 'loan_amount')}
          value={formatDollars(parseAmount(loanAmount), 0)}
        />
        {isLine ? (
          rate
        ) : (
          <LabelledValue
            label={t('no_of_instalment(s)')}
            value={formatWithUnit(numberOfInstalment, ` ${t('months_info')}`)}
          />
        )}
      </View>
      {!isLine && (
        <View style={styles.row}>
          {rate}
          <LabelledValue label={t('monthly_instalment')} value={formatInstalment(detail)} />
        </View>
      )}
      {paidTo && (
        <View style={styles.row}>
          <LabelledValue
            label={t('bank_information_beneficiary_account_one_line')}
            value={bankAccount(paidTo, bankNameForWidthdrawal)}
          />
        </View>
      )}
    </FormSection>
  )
}

const styles = StyleSheet.create({
  rows: { gap: 16 },
  row: { flexDirection: 'row', gap: 12 },
})
