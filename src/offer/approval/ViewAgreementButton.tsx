import { StyleSheet } from 'react-native'
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { FileButton } from '@/ui/buttons/FileButton'
import { COLORS } from '@/ui/colors'
import { prioritisedLoanSelector } from './palSlice'

/** Returns the media key of the agreement. Approvals of the types I and P have the same agreement as type A. */
const agreementOf = (type: string) => `LOAN_PREAPPROVAL_FLOW_${type === 'I' || type === 'P' ? 'A' : type}@PDF`

/** Shows a button that opens the agreement of the prioritised approval. Shows nothing if the approval has no type. */
export function ViewAgreementButton() {
  const t = useTexts('approvalLoan')
  const { type } = useAppSelector(prioritisedLoanSelector)
  if (!type) return null
  return (
    <FileButton
      label={t('loan_agreement')}
      btnStyle={styles.button}
      onPress={() =>
        navigate(ROUTES.PdfViewer, {
          media: agreementOf(type),
          canDownload: true,
          title: 'approvalLoan:loan_agreement',
        })
      }
    />
  )
}

const styles = StyleSheet.create({
  button: { marginVertical: 20, paddingVertical: 14, borderRadius: 12, backgroundColor: COLORS.gray_300 },
})
