import { useRoute, type RouteProp } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { jwtSelector } from '@/account/zolvaSlice'
import { showAlert } from '@/core/alerts'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { useAppSelector } from '@/core/store'
import type { TextKey } from '@/i18n/translator'
import { useDownloadButton } from '@/shared/pdf/useDownloadButton'
import { useCloseWhenChanged } from '@/shared/flow/useCloseWhenChanged'
import { PdfDocument } from '@/shared/pdf/PdfDocument'
import { PdfLoading } from '@/shared/pdf/PdfLoading'
import { Container } from '@/ui/frame/Container'
import { usePdf, type PdfSource } from './usePdf'

type PdfViewerParams = PdfSource & {
  title?: TextKey
  canDownload?: boolean
  /** The name under which the document is saved. */
  fileName?: string
}

declare module '@/core/navigation' {
  interface RouteParams {
    PdfViewer: PdfViewerParams | undefined
  }
}

/** Shows a PDF document of the lender or of the customer. */
export function PdfViewer() {
  const { params = {} } = useRoute<RouteProp<{ PdfViewer?: PdfViewerParams }>>()
  // The document may be a customer's statement. Without this, it could stay open below the screens of the next
  // customer.
  useCloseWhenChanged(useAppSelector(jwtSelector))
  const { canDownload = false, fileName = 'Loan Agreement.pdf', ...source } = params
  const [isShown, setShown] = useState(false)
  const onShown = useCallback(() => setShown(true), [])
  const onFailure = useCallback((message: string) => {
    setShown(true)
    captureErrorWithExtraData(new Error(message))
    showAlert({ message: 'common:SERVER_ERROR' })
  }, [])
  const { file, isLoading } = usePdf(source, onFailure)
  useDownloadButton(canDownload ? () => file : undefined, fileName)
  return (
    <Container>
      {file && <PdfDocument file={file} onShown={onShown} onFailure={onFailure} />}
      {(isLoading || (file && !isShown)) && <PdfLoading />}
    </Container>
  )
}
