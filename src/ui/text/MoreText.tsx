import { useState, type ReactNode } from 'react'
import { useTexts } from '@/i18n/translator'
import { useTextLines } from '@/platform/textLines'
import { COLORS } from '../colors'
import { isAndroid } from '../dimensions'
import { Text, type TextProps } from '../Text'
import { pressableWords } from './pressableWords'

type MoreTextProps = Omit<TextProps, 'children'> & { text: ReactNode; linesToTruncate?: number }

/** Room at the end of the last line for the dots and what opens the text. */
const ROOM = 9

/** Inside a text, TalkBack finds links alone. */
const ROLE = isAndroid ? 'link' : 'button'

/** A long text cut to a few lines, which opens to the whole of it and closes again. */
export function MoreText({ text, linesToTruncate = 2, color = COLORS.gray_900, size = 14, ...rest }: MoreTextProps) {
  const { lines = [], measure } = useTextLines()
  const shortText = lines.slice(0, linesToTruncate).join('').slice(0, -ROOM)
  const look = { color, size, ...rest }

  if (shortText) return <TruncatedText shortText={shortText} fullText={text} {...look} />
  return (
    <Text {...look} {...measure} numberOfLines={linesToTruncate} ellipsizeMode="tail">
      {text}
    </Text>
  )
}

type TruncatedTextProps = Omit<TextProps, 'children'> & { shortText: string; fullText: ReactNode }

function TruncatedText({ shortText, fullText, color = COLORS.gray_900, size = 14, ...rest }: TruncatedTextProps) {
  const t = useTexts()
  const [isOpen, setIsOpen] = useState(false)
  const look = { color, size, ...rest }
  return (
    <Text {...look}>
      {isOpen ? fullText : `${shortText}...`}
      {isOpen && '\n\n'}
      <Text {...look} underline aria-expanded={isOpen} {...pressableWords(ROLE, () => setIsOpen(!isOpen))}>
        {t(isOpen ? 'common:see_less' : 'common:see_more')}
      </Text>
    </Text>
  )
}
