import { memo, useMemo } from 'react'
import { View } from 'react-native'
import { HtmlBlock, spaceBeside } from './HtmlBlock'
import { parseHtml } from './parseHtml'
import { useFontsWith, type HtmlStyles } from './useHtmlFonts'

type HtmlViewerProps = {
  html?: string | null
  /** Takes the place of the app's own `HTML_TAG_STYLE`. */
  tagStyles?: HtmlStyles
}

/** Draws a text of the lender, which comes as a fragment of HTML. */
export const HtmlViewer = memo(function HtmlViewer({ html, tagStyles }: HtmlViewerProps) {
  const fonts = useFontsWith(tagStyles)
  const text = useMemo(() => (html ? parseHtml(html) : undefined), [html])
  if (!text?.content.length) return null
  return (
    <View style={{ paddingBottom: spaceBeside(text, 'Bottom', fonts) }}>
      <HtmlBlock block={text} fonts={fonts} above={spaceBeside(text, 'Top', fonts)} />
    </View>
  )
})
