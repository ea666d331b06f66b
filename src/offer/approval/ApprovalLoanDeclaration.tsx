import { StyleSheet } from 'react-native'
import { termTextsSelector } from '@/core/content/terms'
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { APPROVALLOANDECLARATION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { CheckBox } from '@/forms/checks/CheckBox'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { useForm } from '@/forms/useForm'
import { approvalLoanDeclarationSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { Text } from '@/ui/Text'

/**
 * Asks the customer to declare that no third party has arranged the loan or is paid for it, and to accept the lender's
 * terms.
 */
export function ApprovalLoanDeclaration() {
  const t = useTexts('approvalLoan')
  const { LOAN_PREAPPROVAL_DELARATION_S2: terms } = useAppSelector(termTextsSelector)
  const form = useForm({ formId: APPROVALLOANDECLARATION_FORM, schema: approvalLoanDeclarationSchema })
  if (!terms) return <MissingTerms />
  return (
    <FormContainer
      form={form}
      onSubmit={() => navigate(ROUTES.ApprovalLoanSummary)}
      paddingForTablet={false}
      noFooterSpacing
      contentContainerStyle={styles.page}
      footer={<FormFooter showHints={false} />}
    >
      <FormSection useFormWidth style={styles.section}>
        <FormHeading text={t('form_declaration_heading')} style={styles.heading} />
        <Text size={10}>{t('form_declaration_desc')}</Text>
        <CheckBox name="terms_third_party_1" label={t('form_declaration_checkbox_1')} labelSize={10} />
        <CheckBox name="terms_third_party_2" label={t('form_declaration_checkbox_2')} labelSize={10} />
      </FormSection>
      <SeparatorRounded />
      <FormSection useFormWidth style={styles.section}>
        <FormHeading text={t('declaration')} style={styles.heading} />
        <CheckBox name="declaration" label={t('declaration_checkbox')} labelSize={10} />
        <HtmlViewer html={terms} />
      </FormSection>
    </FormContainer>
  )
}

const styles = StyleSheet.create({
  page: { paddingBottom: 70 },
  section: { gap: 12, paddingBottom: 8 },
  heading: { marginBottom: 0 },
})
