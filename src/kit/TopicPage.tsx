/*
 * Renders the page that a phone or a preview frame shows for the current address, and the
 * searchable topic list that the desktop menu shares. The address decides between list, topic and
 * single sample, and the links load a new page rather than change state. The list leaves the act
 * of opening to its caller: here it loads an address, on the desktop it changes state.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, TextInput, View } from 'react-native'
import { i18n, useLanguage } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { LATO_REGULAR } from '@/ui/fonts'
import { Text } from '@/ui/Text'
import { Pressable } from '@/ui/press/Pressable'
import { address, getKitUrl } from './kitUrl'
import { TOPICS, type KitSample } from './samples'

/** Shows the kit on a device: the list of topics, the samples of one topic, or a single sample. */
export function TopicPage({ samples = [] }: { samples?: KitSample[] }) {
  // As a `key`, it remounts the samples, so that all their texts change.
  const language = useLanguage()
  // Compared with undefined because 0 is the first sample. While the topic is loading, or with a
  // number beyond the end, the lookup gives undefined and the normal page below is shown.
  const full = address.sample === undefined ? undefined : samples[address.sample]
  if (full) return full.render()
  // The topic list appears for an empty or unknown topic, and the samples follow as soon as they
  // are passed in. A sample marked `fullPage` is not rendered here but linked by its index, the
  // same number that picks it above.
  return (
    <ScrollView key={language} style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.head}>
        <Text role="heading" variant="extra-bold" size={20} style={styles.title}>
          {address.topic || 'Tallyra kit'}
        </Text>
        {!!address.topic && <Link title="All topics" to={getKitUrl({})} />}
        <LanguageButton />
      </View>
      {!TOPICS[address.topic] && <TopicList open={topic => location.assign(getKitUrl({ topic }))} />}
      {samples.map((sample, index) => (
        <View key={sample.name} style={styles.sample} role="region" aria-label={sample.name}>
          <Text size={11} color={COLORS.gray_700}>
            {sample.name}
          </Text>
          {sample.fullPage ? (
            <Link title="Full page" to={getKitUrl({ topic: address.topic, sample: index })} />
          ) : (
            sample.render()
          )}
        </View>
      ))}
    </ScrollView>
  )
}

type TopicListProps = { current?: string; open: (topic: string) => void }

/** Shows all topics, with a box to search them. */
export function TopicList({ current, open }: TopicListProps) {
  // Spaces around the query and its capitals do not count: ' But' finds 'buttons', and an empty
  // box matches every topic. The topic names are compared as they are, so a capital in a name
  // would not match.
  const [wanted, setWanted] = useState('')
  return (
    <View style={styles.topics}>
      <TextInput
        role="searchbox"
        aria-label="Find a topic"
        placeholder="Find a topic"
        placeholderTextColor={COLORS.gray_700}
        style={styles.search}
        value={wanted}
        onChangeText={setWanted}
      />
      {Object.keys(TOPICS)
        .filter(topic => topic.includes(wanted.trim().toLowerCase()))
        .map(topic => (
          <Pressable
            key={topic}
            role="link"
            aria-current={topic === current ? 'page' : undefined}
            style={({ pressed }) => [styles.topic, topic === current && styles.current, pressed && styles.pressed]}
            onPress={() => open(topic)}
          >
            <Text variant="bold" color={topic === current ? COLORS.primary : COLORS.gray_900} style={styles.name}>
              {topic}
            </Text>
          </Pressable>
        ))}
    </View>
  )
}

/**
 * Names the language that a press switches to, not the current one. Any language but 'tc' switches
 * to 'tc'.
 */
function LanguageButton() {
  const language = useLanguage()
  return (
    <Pressable role="button" style={styles.link} onPress={() => i18n.changeLanguage(language === 'tc' ? 'en' : 'tc')}>
      <Text size={12} variant="bold" color={COLORS.primary}>
        {language === 'tc' ? 'English' : '中文'}
      </Text>
    </Pressable>
  )
}

/**
 * Loads the page anew, since the address is read only once, when its module loads.
 */
const Link = ({ to, title }: { to: string; title: string }) => (
  <Pressable role="link" style={styles.link} onPress={() => location.assign(to)}>
    <Text size={12} underline color={COLORS.gray_800}>
      {title}
    </Text>
  </Pressable>
)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.gray_100 },
  content: { padding: 10, gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, textTransform: 'capitalize' },
  link: { minHeight: 44, justifyContent: 'center' },
  sample: { backgroundColor: COLORS.white, borderRadius: 12, padding: 10, gap: 8 },
  topics: { gap: 4 },
  search: {
    height: 44,
    marginBottom: 8,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: COLORS.gray_400,
    borderRadius: 12,
    backgroundColor: COLORS.white,
    fontFamily: LATO_REGULAR,
    fontSize: 14,
  },
  name: { textTransform: 'capitalize' },
  topic: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 14, borderRadius: 12 },
  current: { backgroundColor: COLORS.primary_50 },
  pressed: { opacity: 0.6 },
})
