import { useState } from 'react'
import type { TextProps } from 'react-native'

/**
 * How a text breaks at the width it got: spread `measure` on the text, and `lines` holds its lines once it is laid out.
 */
export function useTextLines(): { lines: string[] | undefined; measure: Pick<TextProps, 'onTextLayout' | 'onLayout'> } {
  const [lines, setLines] = useState<string[]>()
  return { lines, measure: { onTextLayout: ({ nativeEvent }) => setLines(nativeEvent.lines.map(({ text }) => text)) } }
}
