import { Text as Words } from 'react-native'
import { getFileFromCms } from '@/core/content/cmsSlice'
import { trackCurrentScreen, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { MarkupText } from '@/i18n/MarkupText'
import type { TextKey } from '@/i18n/translator'
import { getPressableTextProps } from '@/ui/text/getPressableTextProps'

type CheckBoxStatementProps = {
  labelKey: TextKey
  /** The document that the marked words open, and what it is called. */
  mediaKey: string
  title: TextKey
  /** The name under which the document is saved. */
  fileName: string
  canDownload?: boolean
  /** Told the document before it shows. */
  onPressLink?: (document: string) => void
}

/** A statement with a document behind some of its words. */
export function CheckBoxStatement({
  labelKey,
  mediaKey,
  title,
  fileName,
  canDownload = true,
  onPressLink,
}: CheckBoxStatementProps) {
  function open() {
    const isHere = trackCurrentScreen()
    store.dispatch(
      getFileFromCms({
        mediaKey,
        onSuccess(document) {
          onPressLink?.(document)
          if (isHere()) navigate(ROUTES.PdfViewer, { media: mediaKey, title, canDownload, fileName })
        },
      }),
    )
  }
  return (
    <MarkupText text={labelKey}>
      <Words style={{ textDecorationLine: 'underline' }} {...getPressableTextProps('link', open)} />
    </MarkupText>
  )
}
