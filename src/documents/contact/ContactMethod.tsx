/*
 * Offers two links side by side, one that starts a call and one that opens an e-mail with its
 * subject and body filled in. Each value is resolved once, so the text on screen and the action
 * behind it use the same number or address.
 */
import { View } from 'react-native'
import { languageJsonSelector } from '@/core/content/cmsSlice'
import { canOpenURL, openPhoneCall } from '@/core/helpers/links'
import { useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { settings } from '@/platform/settings'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { Text } from '@/ui/Text'

/**
 * Shows the hotline and the e-mail address. They come from the lender's texts or, if those have none, from the app's
 * settings.
 */
export function ContactMethod() {
  const t = useTexts('contactUs')
  const style = useStyle()
  const {
    OTHER_ENQUIRY_METHODS_CONTACT_FOR_TRACKING: hotline = '',
    OTHER_ENQUIRY_METHODS_EMAIL: email = '',
    OTHER_ENQUIRY_METHODS_EMAIL_SUBJECT: subject = '',
    OTHER_ENQUIRY_METHODS_EMAIL_BODY: body = '',
  } = useAppSelector(languageJsonSelector)
  // `||` rather than `??`, because a missing text has become an empty string above and must fall
  // back as well.
  const number = hotline || settings.contactHotline
  const address = email || settings.contactEmail
  // Subject and body are encoded so that their characters can't end a parameter early: "A & B"
  // becomes "A%20%26%20B".
  const emailLink = `mailto:${address}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`
  return (
    <View style={style.row}>
      <ContactLink flex={3} label={t('enquiry_hotline')} value={number} onPress={() => void openPhoneCall(number)} />
      <ContactLink flex={4} label={t('email_address')} value={address} onPress={() => void canOpenURL(emailLink)} />
    </View>
  )
}

type ContactLinkProps = { flex: number; label: string; value: string; onPress: () => void }

/**
 * The label and the value are read out as one link. `flex` sets the share of the row: 3 to 4 gives
 * the e-mail address the wider part.
 */
const ContactLink = ({ flex, label, value, onPress }: ContactLinkProps) => (
  <DebouncedPressable role="link" aria-label={`${label} ${value}`} style={{ flex, minHeight: 44 }} onPress={onPress}>
    <Text size={12} color={COLORS.gray_700}>
      {label}
    </Text>
    <Text variant="bold">{value}</Text>
  </DebouncedPressable>
)

/**
 * Uses the same width and margins as the heading of BranchNetwork, so the two line up on the
 * contact page.
 */
const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  row: {
    flexDirection: 'row',
    gap: 16,
    paddingVertical: 12,
    ...(isTablet ? { width: formWidth, alignSelf: 'center' } : { paddingHorizontal: 20 }),
  },
}))
