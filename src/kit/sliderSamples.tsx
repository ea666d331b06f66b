/*
 * Shows the sliders and the scroll section with the state that their owners would keep. Each
 * wrapper passes a value down, stores what the callback reports and prints it as text, so that the
 * effect of a gesture can be read on the screen. Variants of a sample differ only in the props of
 * the wrapper.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { TextButton } from '@/ui/buttons/TextButton'
import { CircularSlider } from '@/ui/sliders/CircularSlider'
import { ScrollSection } from '@/ui/sliders/ScrollSection'
import { ScrollSlider } from '@/ui/sliders/ScrollSlider'
import { Text } from '@/ui/Text'
import type { KitSample } from './samples'

const CLAUSE = 'The Borrower repays in equal monthly instalments. 借款人按月償還等額供款。'
/**
 * The number makes each text unique, from "1." to "40.", which `Section` relies on when it uses
 * the text as the key.
 */
const PARAGRAPHS = Array.from({ length: 40 }, (_, index) => `${index + 1}. ${CLAUSE}`)

/**
 * `first` is read on mounting only. The sample for half way passes 65, the middle of the range: (1
 * + 129) / 2.
 */
function Arc({ first = 0 }) {
  const [value, setValue] = useState(first)
  // Undefined until a gesture is completed, which shows as "none". A completed value of 0 would
  // still be shown, as `??` replaces only null and undefined.
  const [completed, setCompleted] = useState<number>()
  return (
    <View style={styles.arc}>
      <CircularSlider
        label="Amount"
        min={1}
        max={129}
        step={1}
        radius={110}
        value={value}
        onChange={setValue}
        onComplete={setCompleted}
      >
        <Text align="center" variant="bold" size={24} style={styles.amount}>
          {value}
        </Text>
      </CircularSlider>
      <Text size={11} align="center">
        Completed: {completed ?? 'none'}
      </Text>
    </View>
  )
}

function Section({ paragraphs }: { paragraphs: string[] }) {
  const [isRead, setIsRead] = useState(false)
  // Counts up to tell `ScrollSection` that its content counts as new. The paragraphs themselves
  // stay the same.
  const [contentKey, setContentKey] = useState(0)
  return (
    <>
      <ScrollSection contentKey={contentKey} containerStyle={styles.section} onReachedEnd={() => setIsRead(true)}>
        {paragraphs.map(text => (
          <Text key={text} size={12}>
            {text}
          </Text>
        ))}
      </ScrollSection>
      <Text size={11}>{isRead ? 'Read to the end' : 'Not read yet'}</Text>
      <TextButton label="Next text" onPress={() => setContentKey(contentKey + 1)} />
    </>
  )
}

/**
 * The slider reports an array, of which the first entry is used. An empty array gives 0.
 */
function Bar() {
  const [value, setValue] = useState(30)
  return (
    <View style={styles.section}>
      <Text>{value} of 100</Text>
      <ScrollSlider show value={value} max={100} onChange={([next = 0]) => setValue(next)} />
    </View>
  )
}

export const samples: KitSample[] = [
  { name: 'Circular slider', render: () => <Arc /> },
  { name: 'Circular slider, half way', render: () => <Arc first={65} /> },
  { name: 'Scroll section', render: () => <Section paragraphs={PARAGRAPHS} /> },
  { name: 'Scroll section, short text', render: () => <Section paragraphs={PARAGRAPHS.slice(0, 2)} /> },
  { name: 'Scroll slider', render: () => <Bar /> },
]

const styles = StyleSheet.create({
  arc: { height: 240, alignItems: 'center' },
  amount: { marginTop: 60 },
  section: { height: 320, backgroundColor: COLORS.white },
})
