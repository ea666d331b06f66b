import { trackCurrentScreen, navigate } from '@/core/navigation'
import { withOverlay } from '@/core/overlay'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { fetchAgreementFile } from '@/offer/signing/fetchAgreementFile'
import { agreementSelector } from './loanConfirmationSlice'

/**
 * Returns a function that shows the agreement of the current branch loan in the PDF viewer. It downloads the file
 * first, unless that was done before. It shows a message if the download fails, and opens nothing if the customer has
 * left the screen meanwhile.
 */
export function useLoanAgreement() {
  const t = useTexts('loanInformation')
  const { loanAgreementFile } = useAppSelector(agreementSelector)
  return async function getLoanAgreement() {
    const isHere = trackCurrentScreen()
    if (!loanAgreementFile && !(await withOverlay(() => fetchAgreementFile(false)))) return
    if (!isHere()) return
    navigate(ROUTES.PdfViewer, {
      title: 'loanInformation:loan_agreement',
      isAgreement: true,
      canDownload: true,
      fileName: `${t('loan_agreement')}.pdf`,
    })
  }
}
