import { useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import type * as phoneLines from './textLines'

/**
 * Returns the lines into which a text is broken at its current width. Spread `measure` on the `Text` component. `lines`
 * is undefined until the text is laid out.
 */
export const useTextLines: typeof phoneLines.useTextLines = () => {
  const [lines, setLines] = useState<string[]>()
  return {
    lines,
    measure: {
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        if ('target' in nativeEvent && nativeEvent.target instanceof Element) setLines(readLines(nativeEvent.target))
      },
    },
  }
}

/** Reads the position of each character. A character that is lower than the last line begins a new one. */
function readLines(element: Element) {
  const lines: string[] = []
  const range = document.createRange()
  const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  let bottom = -Infinity
  while (texts.nextNode()) {
    const node = texts.currentNode as Text
    for (let at = 0; at < node.length; at++) {
      range.setStart(node, at)
      range.setEnd(node, at + 1)
      const box = range.getBoundingClientRect()
      if (box.height && box.top >= bottom) lines.push('')
      if (box.height) bottom = box.top + box.height / 2
      lines[Math.max(lines.length - 1, 0)] = (lines.at(-1) ?? '') + node.data[at]
    }
  }
  return lines
}
