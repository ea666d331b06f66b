import { Children, cloneElement, type ReactElement, type ReactNode } from 'react'
import { Text, type TextProps } from 'react-native'
import { fill, useTexts, type TextKey, type TextValues } from './translator'

type Part = ReactElement<{ children?: ReactNode }>

type MarkupTextProps = Omit<TextProps, 'children'> & {
  text: TextKey
  values?: TextValues
  /** Child N draws what the text holds between `<N>` and `</N>`. */
  children: Part | Part[]
}

/** What such a text says. */
export const withoutMarkup = (text: string) => text.replace(/<\/?\d+>/g, '')

/** A text some parts of which look or act in their own way. Inside another text it takes on that text's style. */
export function MarkupText({ text, values = {}, children, ...rest }: MarkupTextProps) {
  const t = useTexts()
  const parts = Children.toArray(children) as Part[]
  // Split before it is filled, so that no value can bring tags of its own.
  const pieces = t(text).split(/<(\d+)>(.*?)<\/\1>/s)

  return (
    <Text allowFontScaling={false} {...rest}>
      {pieces.map((piece, index) => {
        if (index % 3 === 0) return fill(piece, values)
        const part = index % 3 === 2 && parts[Number(pieces[index - 1])]
        return part && cloneElement(part, { key: index }, fill(piece, values))
      })}
    </Text>
  )
}
