import { useContext, type ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { formatPhone } from '@/core/helpers/formats'
import { openPhoneCall } from '@/core/helpers/links'
import { COLORS } from '../colors'
import { Text } from '../Text'
import { PopUpPartsContext } from './popUpRoute'
import { useStyle } from './style'

/** Shows the text of a popup. It scrolls if there is too little room. */
export function PopUpMessage({ children }: { children: ReactNode }) {
  const style = useStyle()
  const parts = useContext(PopUpPartsContext)
  return (
    <ScrollView style={style.message}>
      <Text ref={parts?.message} accessible id={parts?.messageId} align="center" color={COLORS.gray_900}>
        {children}
      </Text>
    </ScrollView>
  )
}

/**
 * Turns each phone number in a message into a link that calls the number. Any eight digits in a row count as a phone
 * number, even inside a longer number. Returns the texts and links, to be rendered in a `Text`.
 */
export const linkPhoneNumbers = (message = '') =>
  message.split(/(\d{8})/).map((part, index) => (index % 2 ? <PhoneLink key={index} number={part} /> : part))

type PhoneLinkProps = { number: string; children?: string }

/**
 * Shows a phone number as a link that calls it. `number` has eight digits. `children` is the text of the link, by
 * default the formatted number.
 */
export function PhoneLink({ number, children = formatPhone(number, '') }: PhoneLinkProps) {
  // Browsers let the keyboard focus a link only if it has an `href`. `onPress` still opens it.
  const address = { href: `tel:+852${number}` }
  return (
    <Text
      {...address}
      role="link"
      variant="bold"
      underline
      color={COLORS.gray_900}
      onPress={event => {
        event.preventDefault()
        void openPhoneCall(number)
      }}
    >
      {children}
    </Text>
  )
}
