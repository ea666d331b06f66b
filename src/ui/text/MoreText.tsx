import { useState, type ReactNode } from 'react'
import { useTexts } from '@/i18n/translator'
import { useTextLines } from '@/platform/textLines'
import { COLORS } from '../colors'
import { isAndroid } from '../dimensions'
import { Text, type TextProps } from '../Text'
import { getPressableTextProps } from './getPressableTextProps'

type MoreTextProps = Omit<TextProps, 'children'> & { text: ReactNode; linesToTruncate?: number }

/** How many characters the last line loses to the dots and the link that follow it. */
const ROOM = 9

/** TalkBack finds only links inside a text, not buttons. */
const ROLE = isAndroid ? 'link' : 'button'

/**
 * Shows the first lines of a text, and a link that expands it and collapses it again. Even a text that would fit is
 * shortened, unless it has at most `ROOM` characters.
 */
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
      <Text {...look} underline aria-expanded={isOpen} {...getPressableTextProps(ROLE, () => setIsOpen(!isOpen))}>
        {t(isOpen ? 'common:see_less' : 'common:see_more')}
      </Text>
    </Text>
  )
}
