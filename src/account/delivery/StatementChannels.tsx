import { Fragment } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { ContactIcon } from '@/assets/icons/ContactIcon'
import { MailIcon } from '@/assets/icons/MailIcon'
import { toBreakableEmail } from '@/core/helpers/formats'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { useIcons } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import type { StatementOption } from './statementOptions'

const SMS = { label: 'common:SUCCESSFUL.sms', Icon: ContactIcon } as const
const EMAIL = { label: 'common:SUCCESSFUL.email', Icon: MailIcon } as const
const CHANNELS = { sms: [SMS], email: [EMAIL], both: [SMS, EMAIL] }

type StatementChannelsProps = {
  option: StatementOption
  /** The text between SMS and e-mail. */
  separator: string
  color?: string
  /** The address to show below the e-mail channel. */
  email?: string
  justifyContent?: ViewStyle['justifyContent']
}

/** Shows how a customer is notified of new statements: by SMS, by e-mail or by both. */
export function StatementChannels({
  option,
  separator,
  color = COLORS.black,
  email,
  justifyContent,
}: StatementChannelsProps) {
  const t = useTexts()
  const { ICON_SIZE_S } = useIcons()
  return (
    <View style={[styles.channels, { justifyContent }]}>
      {CHANNELS[option].map(({ label, Icon }, index) => (
        <Fragment key={label}>
          {index > 0 && <Text color={color}>{separator}</Text>}
          <View style={[styles.channel, Icon === MailIcon && styles.mail]}>
            <Icon {...ICON_SIZE_S} color={color} style={styles.icon} />
            <View style={styles.words}>
              <Text variant="bold" color={color}>
                {t(label)}
              </Text>
              {Icon === MailIcon && !!email && <Text size={12}>{toBreakableEmail(email)}</Text>}
            </View>
          </View>
        </Fragment>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  channels: { flexDirection: 'row', gap: 12 },
  channel: { flexDirection: 'row', gap: 8 },
  /** Lets a long address wrap. */
  mail: { flexShrink: 1 },
  icon: { flexShrink: 0 },
  words: { flexShrink: 1 },
})
