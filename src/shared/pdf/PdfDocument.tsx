import { memo, Suspense } from 'react'
import { onDemand } from '@/ui/stack/onDemand'

type PdfDocumentProps = {
  /** In base64. */
  file: string
  /** The first page is there. */
  onShown?: () => void
  onFailure?: (message: string) => void
}

/** The reader is large, and comes while the document does. */
const getPages = onDemand(async () => (await import('./PdfPages')).default)

const WEB_VIEW = { useExpoDOMWebView: false, overScrollMode: 'never', bounces: false } as const
const nothing = () => undefined

/** Fills its place with the pages of a document. On a phone the whole document goes to a web view at each redraw. */
export const PdfDocument = memo(({ file, onShown = nothing, onFailure = nothing }: PdfDocumentProps) => {
  const Pages = getPages()
  return (
    <Suspense>
      <Pages file={file} onShown={onShown} onFailure={onFailure} dom={WEB_VIEW} />
    </Suspense>
  )
})
