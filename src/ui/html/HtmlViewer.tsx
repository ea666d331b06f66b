import { memo, useMemo } from 'react'
import { View } from 'react-native'
import { HtmlBlock, getCollapsedMargin } from './HtmlBlock'
import { parseHtml } from './parseHtml'
import { useHtmlStyleSheet, type HtmlStyles } from './useHtmlFonts'

type HtmlViewerProps = {
  html?: string | null
  /** Styles by tag. They replace the app's own tag styles. */
  tagStyles?: HtmlStyles
}

/** Shows an HTML text from the lender. Shows nothing if the text is empty. */
export const HtmlViewer = memo(function HtmlViewer({ html, tagStyles }: HtmlViewerProps) {
  const styleSheet = useHtmlStyleSheet(tagStyles)
  const text = useMemo(() => (html ? parseHtml(html) : undefined), [html])
  if (!text?.content.length) return null
  return (
    <View style={{ paddingBottom: getCollapsedMargin(text, 'Bottom', styleSheet) }}>
      <HtmlBlock block={text} styleSheet={styleSheet} above={getCollapsedMargin(text, 'Top', styleSheet)} />
    </View>
  )
})
