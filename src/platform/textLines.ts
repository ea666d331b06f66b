import { useState } from 'react'
import type { TextProps } from 'react-native'

/**
 * Returns the lines into which a text is broken at its current width. Spread `measure` on the `Text` component. `lines`
 * is undefined until the text is laid out.
 */
export function useTextLines(): { lines: string[] | undefined; measure: Pick<TextProps, 'onTextLayout' | 'onLayout'> } {
  const [lines, setLines] = useState<string[]>()
  return { lines, measure: { onTextLayout: ({ nativeEvent }) => setLines(nativeEvent.lines.map(({ text }) => text)) } }
}
