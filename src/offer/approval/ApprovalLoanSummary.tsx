import { StyleSheet, View } from 'react-native'
import { formatAmount, formatPhone } from '@/core/helpers/formats'
import { store, useAppSelector } from '@/core/store'
import { APPROVALLOANSUMMARY_FORM } from '@/core/tables/formNames'
import type { FormValues } from '@/forms/formValues'
import { CheckBox } from '@/forms/checks/CheckBox'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { useForm } from '@/forms/useForm'
import { approvalLoanSummarySchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { LabelledValue } from '@/offer/LabelledValue'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'
import { ViewAgreementButton } from './ViewAgreementButton'
import { AmountWithLogo } from './AmountWithLogo'
import { CreditLineCheckBox } from './CreditLineCheckBox'
import { prioritisedLoanSelector, setPreapprovalAccept } from './palSlice'
import { useInstalmentWithRetry } from './useInstalmentWithRetry'

/** Shows the approved loan with the customer's choices. The button accepts it. */
export function ApprovalLoanSummary() {
  const t = useTexts('approvalLoan')
  const form = useForm({ formId: APPROVALLOANSUMMARY_FORM, schema: approvalLoanSummarySchema })
  const { type, loanAmount, monthsOfInstallment } = useAppSelector(prioritisedLoanSelector)
  const isCreditLine = type === 'B'
  const { instalment, requestRate } = useInstalmentWithRetry(
    isCreditLine ? 0 : (loanAmount ?? 0),
    Number(monthsOfInstallment),
  )
  return (
    <FormContainer
      form={form}
      // A loan can't be accepted before its monthly instalment is known. Until then, the button requests the interest
      // rate again.
      onSubmit={choice => (isCreditLine || instalment ? accept(choice) : void requestRate())}
      paddingForTablet={false}
      noFooterSpacing
      footer={<FormFooter buttonOnly commits buttonLabel={t('i_read_agree')} debounceDelay={1000} />}
    >
      <InfoSection instalment={instalment} />
      <SeparatorRounded />
      <ContactInfoSection />
      <SeparatorRounded />
      <LoanAgreementSection />
    </FormContainer>
  )
}

function accept({ revolving_loan_approval }: FormValues[typeof APPROVALLOANSUMMARY_FORM]) {
  const { loanAmount, monthsOfInstallment, ...offer } = prioritisedLoanSelector(store.getState())
  // The summary shows the check box for the revolving loan again. If the customer changes it there, that choice counts.
  const wantsCreditLine = revolving_loan_approval ?? offer.acceptRevolvingLoan
  store.dispatch(
    setPreapprovalAccept({
      type: offer.type,
      preApprovalReferenceNumber: offer.preApprovalReferenceNumber,
      customerId: offer.customerId,
      preApprovalAmount: loanAmount,
      preApprovalNumberOfInstalment: Number(monthsOfInstallment),
      contactNumber: offer.contactNumber,
      email: offer.email,
      tempJwtToken: offer.tempJwtToken,
      preApprovalZolvaAmount: offer.preApprovalZolvaAmount,
      ...(offer.type === 'C' && !wantsCreditLine && { acceptRevolvingLoan: false }),
    }),
  )
}

function InfoSection({ instalment }: { instalment?: number }) {
  const t = useTexts('approvalLoan')
  const offer = useAppSelector(prioritisedLoanSelector)
  const { type, loanAmount, monthsOfInstallment: months } = offer
  const isCreditLine = type === 'B'
  return (
    <FormSection useFormWidth style={styles.section}>
      <AmountWithLogo
        type={type}
        label={t(isCreditLine ? 'pre_approved_credit_limit' : 'req_loan_amount')}
        amount={isCreditLine ? offer.preApprovalZolvaAmount : loanAmount}
      />
      {!isCreditLine && (
        <View style={styles.row}>
          <LabelledValue label={t('num_of_installments')} value={`${months} ${t('month_unit')}`} />
          <LabelledValue
            label={t('monthly_installment')}
            value={`HK$ ${instalment ? formatAmount(instalment) : '-'}`}
          />
        </View>
      )}
      {type === 'C' && <CreditLineCheckBox />}
      <View style={styles.row}>
        <LabelledValue label={t('serv_branch_add')} value={offer.branchAddress} />
      </View>
    </FormSection>
  )
}

function ContactInfoSection() {
  const t = useTexts('approvalLoan')
  const { contactNumber, email } = useAppSelector(prioritisedLoanSelector)
  return (
    <FormSection useFormWidth style={styles.section}>
      <FormHeading text={t('contact_information')} style={styles.heading} />
      <View style={styles.row}>
        <LabelledValue label={t('mobile_no')} value={formatPhone(contactNumber)} />
        <LabelledValue label={t('email_address')} value={email} />
      </View>
    </FormSection>
  )
}

function LoanAgreementSection() {
  const t = useTexts('approvalLoan')
  const { custName } = useAppSelector(prioritisedLoanSelector)
  return (
    <FormSection useFormWidth style={styles.agreement}>
      <FormHeading text={t('loan_agreement')} />
      <CheckBox name="agreement_1" label={t('agreement_1')} labelSize={10} />
      <ViewAgreementButton />
      <Text size={10} color={COLORS.black}>
        {t('agreement_promise', { custName })}
      </Text>
    </FormSection>
  )
}

const styles = StyleSheet.create({
  section: { gap: 16, paddingBottom: 16 },
  row: { flexDirection: 'row', gap: 12 },
  heading: { marginBottom: 0 },
  agreement: { paddingBottom: 20 },
})
