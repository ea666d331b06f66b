/*
 * Shows the filled-in agreement text with a back button, and offers the same agreement as a PDF.
 * The text comes from the lender's content and the loan's data in the store, while the PDF is
 * downloaded separately, and only on request. `fetchAgreementFile` stores what it downloads, so
 * later requests are served from `agreement`.
 */
import { goBack } from '@/core/navigation'
import { withOverlay } from '@/core/overlay'
import { FooterFrame } from '@/forms/kit/FooterFrame'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { useAgreementText } from '@/offer/signing/agreements/useAgreementText'
import { fetchAgreementFile } from '@/offer/signing/fetchAgreementFile'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { useDownloadButton } from '@/shared/pdf/useDownloadButton'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { Button } from '@/ui/buttons/Button'
import { makeStyle } from '@/ui/dimensions'
import { toast } from '@/ui/feedback/toast'
import { Container } from '@/ui/frame/Container'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { ScrollSection } from '@/ui/sliders/ScrollSection'

/** Shows the loan agreement, before or after the signature. The borrower can save it as a PDF. */
export function LoanAgreementForLoanCompleted() {
  const style = useStyle()
  const t = useTexts()
  const { isSTL, agreement } = useConfirmationFlow()
  const text = useAgreementText('loanAgreement')

  // Resolves to the PDF in base64, or to undefined if there is none.
  async function getFile() {
    if (agreement.loanAgreementFile) return agreement.loanAgreementFile
    // `silent` leaves the message about a failure to the toast below; only the offline message
    // still comes from the download itself. The toast also appears if the loan was signed or
    // closed during the download, because the result is undefined then too.
    const file = await withOverlay(() => fetchAgreementFile(isSTL, { silent: true }))
    if (!file) toast.show(t('failed_to_download'), { type: 'error' })
    return file
  }
  // Has to stay above the early return, since hooks must run in the same order on every render.
  // The PDF therefore doesn't depend on whether the text is there.
  useDownloadButton(getFile, `${t('loanConfirmation:LN_AGMT1')}.pdf`)

  if (!text) return <MissingTerms />
  return (
    <Container paddingForTablet noFooterSpacing footer={<BackButton />}>
      <FormSection style={style.text}>
        <ScrollSection bounces={false}>
          <HtmlViewer html={text} />
        </ScrollSection>
      </FormSection>
    </Container>
  )
}

function BackButton() {
  const style = useStyle()
  const t = useTexts()
  return (
    <FooterFrame style={style.footer}>
      <Button label={t('swa:back')} onPress={goBack} />
    </FooterFrame>
  )
}

const useStyle = makeStyle(({ isTablet, tabletFormSpacing }) => ({
  text: { flex: 1, paddingRight: 0, paddingVertical: 4 },
  footer: { paddingHorizontal: isTablet ? tabletFormSpacing : 20, paddingVertical: 12 },
}))
