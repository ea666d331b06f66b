import { Text as NativeText } from 'react-native'
import { getFileFromCms } from '@/core/content/cmsSlice'
import { trackCurrentScreen, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { MarkupText } from '@/i18n/MarkupText'
import type { TextKey } from '@/i18n/translator'
import { getPressableTextProps } from '@/ui/text/getPressableTextProps'

type CheckBoxStatementProps = {
  labelKey: TextKey
  /** The media key of the document that the link opens. */
  mediaKey: string
  /** The title of the screen that shows the document. */
  title: TextKey
  /** The suggested file name when the document is saved. */
  fileName: string
  canDownload?: boolean
  /** Called with the document's content, before the document opens. */
  onPressLink?: (document: string) => void
}

/** Shows the label of a check box. The marked part of the text is a link to a document. */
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
      <NativeText style={{ textDecorationLine: 'underline' }} {...getPressableTextProps('link', open)} />
    </MarkupText>
  )
}
