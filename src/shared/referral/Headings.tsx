import { StyleSheet, View } from 'react-native'
import { MarkupText } from '@/i18n/MarkupText'
import type { TextKey } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

const amount = <Text variant="extra-bold" size={24} lineHeight={1.3} color={COLORS.primary} />

export const MGMHeading = ({ headingText }: { headingText: string }) =>
  headingText ? (
    <Text role="heading" variant="bold" size={16} align="center" uppercase>
      {headingText}
    </Text>
  ) : null

/** Shows the heading of the referral programme on a screen that is about something else. */
export const SectionHeading = () => (
  <Text role="heading" variant="bold" size={16} align="center" uppercase>
    <MarkupText text="mgm:campaign_section.title">{amount}</MarkupText>
  </Text>
)

const REWARDS: readonly TextKey[] = ['mgm:description_1', 'mgm:description_2']

/** Shows what the customer and the friend get. */
export const MGMDescription = () => (
  <View style={styles.list}>
    {REWARDS.map(reward => (
      <View key={reward} style={styles.line}>
        <Text lineHeight={2.2}>•</Text>
        <Text style={styles.words}>
          <MarkupText text={reward}>{amount}</MarkupText>
        </Text>
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  list: { gap: 8 },
  line: { flexDirection: 'row', gap: 8 },
  words: { flex: 1 },
})
