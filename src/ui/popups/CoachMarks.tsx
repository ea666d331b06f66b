import { useEffect, useState, type RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Path, Svg } from '@/assets/shapes'
import { runAfterInteractions } from '@/platform/interactions'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Pressable } from '../press/Pressable'
import { ModalWindow } from './ModalWindow'
import { Text } from '@/ui/Text'

type Mark = {
  /** The part of the screen that is highlighted. */
  target: RefObject<View | null>
  /** Without a text the part is only highlighted. */
  text?: string
  /** Puts the text above the part. Use it if another part is close below. */
  isAbove?: boolean
  /** Puts the text right beside the part. Use it if there is little room. */
  isClose?: boolean
}
type Place = { x: number; y: number; width: number; height: number }

type CoachMarksProps = {
  marks: readonly Mark[]
  buttonLabel: string
  onPress: () => void
  /** Called when the user presses the back button or the Escape key. */
  onDismiss?: () => void
  /** If true, a press outside of the texts calls `onDismiss`, too. */
  closesOutside?: boolean
}

const AROUND = 8
const LINE = 28
/** Distance between the texts and the edges of the screen. */
const EDGE = 16

const measure = (target: Mark['target']) =>
  new Promise<Place | undefined>(resolve => {
    if (!target.current) return resolve(undefined)
    target.current.measureInWindow((x, y, width, height) => resolve(width > 0 ? { x, y, width, height } : undefined))
  })

/** Measures the marked parts once the screen has settled, and again when the window's size changes. */
function usePlaces(marks: readonly Mark[]) {
  const { windowWidth, height } = useDimensions()
  const [places, setPlaces] = useState<(Place | undefined)[]>()
  useEffect(() => {
    let isWanted = true
    const task = runAfterInteractions(async () => {
      const found = await Promise.all(marks.map(({ target }) => measure(target)))
      if (isWanted) setPlaces(found)
    })
    return () => {
      isWanted = false
      task.cancel()
    }
  }, [marks, windowWidth, height])
  return places
}

const windowAround = ({ x, y, width, height }: Place) => {
  const [left, top, w, h] = [x - AROUND, y - AROUND, width + 2 * AROUND, height + 2 * AROUND]
  const r = Math.min(12, w / 2, h / 2)
  return (
    `M${left + r} ${top}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}` +
    `h${2 * r - w}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - h}a${r} ${r} 0 0 1 ${r} ${-r}z`
  )
}

/** Explains parts of a screen: darkens everything else and puts a text beside each part. */
export function CoachMarks({ marks, buttonLabel, onPress, onDismiss, closesOutside = false }: CoachMarksProps) {
  const style = useStyle()
  const { windowWidth, height } = useDimensions()
  const { bottom } = useSafeAreaInsets()
  const places = usePlaces(marks)
  const [foot, setFoot] = useState(height)
  if (!places) return null

  const seen = marks.flatMap((mark, index) => {
    const place = places[index]
    return place ? [{ ...mark, place }] : []
  })
  return (
    <ModalWindow label={seen.flatMap(({ text }) => text ?? []).join(' ')} onClose={onDismiss} fades>
      <Pressable
        aria-hidden
        tabIndex={-1}
        disabled={!closesOutside}
        style={[StyleSheet.absoluteFill, styles.ground]}
        onPress={onDismiss}
      >
        <Svg width="100%" height="100%">
          <Path
            fill={`${COLORS.black}BB`}
            fillRule="evenodd"
            d={`M0 0h${windowWidth}v${height}H0z${seen.map(({ place }) => windowAround(place)).join('')}`}
          />
        </Svg>
      </Pressable>
      {seen.map(({ text, ...mark }) => (text ? <Words key={text} {...mark} text={text} foot={foot} /> : null))}
      <View
        style={[style.button, { bottom: bottom + 24 }]}
        onLayout={({ nativeEvent }) => setFoot(nativeEvent.layout.y)}
      >
        <Button
          label={buttonLabel}
          labelColor={COLORS.gray_800}
          labelSize={16}
          uppercase={false}
          buttonStyle={styles.white}
          onPress={onPress}
        />
      </View>
    </ModalWindow>
  )
}

type WordsProps = Pick<Mark, 'isAbove' | 'isClose'> & {
  text: string
  place: Place
  /** Top of the button. The text must end above it. */
  foot: number
}

/**
 * Shows a text below its part, or above it. The text is centred on the part, unless the screen's edge is in the way.
 */
function Words({ text, place, isAbove, isClose, foot }: WordsProps) {
  const style = useStyle()
  const { windowWidth, height } = useDimensions()
  const [size, setSize] = useState({ width: 0, height: 0 })
  const line = isClose ? 0 : LINE
  const [top, end] = [place.y - AROUND, place.y + place.height + AROUND]
  const goesUp = isAbove || end + line + size.height > foot
  const middle = place.x + place.width / 2
  const translateX = Math.max(0, Math.min(middle - size.width / 2, windowWidth - EDGE - size.width) - EDGE)
  return (
    <View style={[StyleSheet.absoluteFill, styles.aside, !size.width && styles.unseen]}>
      <View style={[styles.line, { left: middle, top: goesUp ? top - line : end, height: line }]} />
      <View style={[styles.words, goesUp ? { bottom: height - top + line } : { top: end + line }]}>
        <View style={{ transform: [{ translateX }] }} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
          <Text variant="bold" color={COLORS.white} style={style.caption}>
            {text}
          </Text>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    width: 2,
    marginLeft: -1,
    borderRadius: 1,
    backgroundColor: COLORS.white,
  },
  words: { position: 'absolute', left: EDGE, right: EDGE, alignItems: 'flex-start', pointerEvents: 'box-none' },
  unseen: { opacity: 0 },
  aside: { pointerEvents: 'box-none' },
  ground: { cursor: 'auto' },
  white: { backgroundColor: COLORS.white },
})

const useStyle = makeStyle(({ responsiveSize, isTablet, formWidth, windowWidth }) => ({
  caption: {
    maxWidth: responsiveSize(260),
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: COLORS.gray_900,
  },
  button: {
    position: 'absolute',
    alignSelf: 'center',
    width: isTablet ? formWidth : windowWidth - 40,
  },
}))
