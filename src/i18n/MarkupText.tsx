import { Children, cloneElement, type ReactElement, type ReactNode } from 'react'
import { Text, type TextProps } from 'react-native'
import { fillPlaceholders, useTexts, type TextKey, type TextValues } from './translator'

type Part = ReactElement<{ children?: ReactNode }>

type MarkupTextProps = Omit<TextProps, 'children'> & {
  text: TextKey
  values?: TextValues
  /** The child at index N shows the text between `<N>` and `</N>`. */
  children: Part | Part[]
}

/** Removes the tags of `MarkupText` from a text, such as `<0>` and `</0>`. */
export const removeMarkup = (text: string) => text.replace(/<\/?\d+>/g, '')

/**
 * Shows a translated text in which some parts have their own style or react to a press. `<0>` and `</0>` enclose the
 * part that the first child shows.
 */
export function MarkupText({ text, values = {}, children, ...rest }: MarkupTextProps) {
  const t = useTexts()
  const parts = Children.toArray(children) as Part[]
  // The text is split before the values are inserted, so a value can't contain tags.
  const pieces = t(text).split(/<(\d+)>(.*?)<\/\1>/s)

  return (
    <Text allowFontScaling={false} {...rest}>
      {pieces.map((piece, index) => {
        if (index % 3 === 0) return fillPlaceholders(piece, values)
        const part = index % 3 === 2 && parts[Number(pieces[index - 1])]
        return part && cloneElement(part, { key: index }, fillPlaceholders(piece, values))
      })}
    </Text>
  )
}
