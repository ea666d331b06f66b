/*
 * Lays out the kit as a desktop page, with the topic menu on the left and framed previews on the
 * right. The chosen topic and device live in React state, and a change of either gives the two
 * iframes a new `src`, so the samples run in pages of their own and not in this React tree. The
 * address bar follows the topic.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Logo } from '@/assets/pictures/Logo'
import type { LanguageCode } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'
import { Pressable } from '@/ui/press/Pressable'
import { address, getKitUrl } from './kitUrl'
import { TOPICS } from './samples'
import { TopicList } from './TopicPage'

/**
 * Width and height are the layout size that the page inside sees; `zoom` only shrinks the picture.
 * The tablet lays out at 820 by 1180 but takes 492 by 708 on the desktop page.
 */
const DEVICES = {
  Phone: { device: 'ios-phone', width: 390, height: 844, zoom: 1 },
  'Small phone': { device: 'android-phone', width: 360, height: 640, zoom: 1 },
  Tablet: { device: 'ios-tablet', width: 820, height: 1180, zoom: 0.6 },
} as const
const LANGUAGES: Record<string, LanguageCode> = { English: 'en', 中文: 'tc' }

/** Shows the kit in a desktop browser: a menu of topics, and the samples on a device in English and in Chinese. */
export function DesktopKit() {
  // A missing or unknown topic in the address falls back to the buttons, so the previews start on
  // a topic.
  const [topic, setTopic] = useState(TOPICS[address.topic] ? address.topic : 'buttons')
  const [device, setDevice] = useState<keyof typeof DEVICES>('Phone')
  const { width, height, zoom, device: kind } = DEVICES[device]
  const open = (next: string) => {
    setTopic(next)
    // Changes the address without loading the page, which would lose the chosen device, and
    // without a new history entry for the topic.
    history.replaceState(null, '', `/kit/${next}`)
  }
  // The outer frame is given the scaled size because a CSS scale leaves the layout box of the
  // iframe as large as before. Scaling from the top left corner keeps the small picture in that
  // frame, and `flex: 'none'` keeps the iframe from being squeezed to it.
  return (
    <View style={styles.page}>
      <ScrollView style={styles.menu} contentContainerStyle={styles.menuContent}>
        <View style={styles.brand}>
          <Logo width={36} />
          <Text role="heading" variant="extra-bold" size={16}>
            Kit
          </Text>
        </View>
        <TopicList current={topic} open={open} />
      </ScrollView>
      <View style={styles.stage}>
        <View role="tablist" style={styles.devices}>
          {(Object.keys(DEVICES) as (keyof typeof DEVICES)[]).map(name => (
            <Pressable
              key={name}
              role="tab"
              aria-selected={name === device}
              style={[styles.device, name === device && styles.chosen]}
              onPress={() => setDevice(name)}
            >
              <Text size={11} variant="bold" color={name === device ? COLORS.white : COLORS.gray_800}>
                {name}
              </Text>
            </Pressable>
          ))}
        </View>
        <ScrollView contentContainerStyle={styles.shelf}>
          {Object.entries(LANGUAGES).map(([name, lang]) => (
            <View key={lang} style={[styles.frame, { width: width * zoom, height: height * zoom }]}>
              <iframe
                title={`${device}, ${name}`}
                src={getKitUrl({ topic, device: kind, lang })}
                style={{ flex: 'none', width, height, border: 0, scale: zoom, transformOrigin: '0 0' }}
              />
            </View>
          ))}
        </ScrollView>
      </View>
    </View>
  )
}

/**
 * With `content-box` the border of 8 lies outside the given size, so a phone of 390 takes 406 and
 * the page inside keeps its full width.
 */
const styles = StyleSheet.create({
  page: { flex: 1, flexDirection: 'row', backgroundColor: COLORS.home_bg },
  menu: { flexGrow: 0, width: 260, backgroundColor: COLORS.white },
  menuContent: { padding: 20, gap: 16 },
  brand: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  stage: { flex: 1 },
  devices: { flexDirection: 'row', justifyContent: 'center', gap: 8, paddingTop: 20 },
  device: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: 22,
    backgroundColor: COLORS.white,
  },
  chosen: { backgroundColor: COLORS.primary },
  shelf: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 32, padding: 24 },
  frame: {
    boxSizing: 'content-box',
    overflow: 'hidden',
    borderWidth: 8,
    borderColor: COLORS.gray_900,
    borderRadius: 36,
    backgroundColor: COLORS.white,
  },
})
