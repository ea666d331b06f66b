import { LinearGradient } from 'expo-linear-gradient'
import { memo, useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { TermPointer } from '@/assets/pictures/TermPointer'
import { useTexts } from '@/i18n/translator'
import { Carousel, type CarouselHandle } from '@/ui/Carousel'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { getSliderAccessibility } from '@/ui/sliders/sliderAccessibility'
import { Text } from '@/ui/Text'

/** The term of value "other" leads to one that is typed. */
export type Term = { label: string; value: string }

type RepayMonthsPickerProps = {
  /** What it asks, for screen readers. */
  label?: string
  terms?: readonly Term[]
  unitLabel: string
  /** The term in the middle at first, and again when it changes without the wheel. */
  initialIndex: number
  /** Told of every term that comes to the middle. */
  scrollCallback: (index: number) => void
}

const PICKER_SIDE_COLOR = COLORS.white
const PICKER_CENTER_COLOR = `${COLORS.white}00`
const LINEAR_GRADIENT_LOCATIONS = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } }
const TERMS_IN_VIEW = 5

/** A wheel of terms. The one in the middle is chosen. */
export const RepayMonthsPicker = memo(function RepayMonthsPicker({
  label = '',
  terms = [],
  unitLabel,
  initialIndex,
  scrollCallback,
}: RepayMonthsPickerProps) {
  const style = useStyle()
  const t = useTexts('loanRequest')
  const { formWidth, responsiveSize } = useDimensions()
  const carousel = useRef<CarouselHandle>(null)
  const [centred, setCentred] = useState(initialIndex)
  const held = useRef(initialIndex)
  const isSnapping = useRef(false)

  useEffect(() => {
    if (held.current === initialIndex) return
    held.current = initialIndex
    setCentred(initialIndex)
    carousel.current?.snapToItem(initialIndex, false)
  }, [initialIndex])

  /** Tells of each term on the way too, so that a fast turn reports the same as a slow one. */
  function turnTo(index: number) {
    while (held.current !== index) {
      held.current += Math.sign(index - held.current)
      scrollCallback(held.current)
    }
    setCentred(index)
  }

  if (!terms.length) return null
  const nameOf = (term?: Term) => (term?.value === 'other' ? t('others') : `${term?.label} ${unitLabel}`)
  const access = getSliderAccessibility({
    label,
    value: centred,
    valueText: nameOf(terms[centred]),
    min: 0,
    max: terms.length - 1,
    keyStep: 1,
    moveTo: index => carousel.current?.snapToItem(index),
  })
  return (
    <View style={style.picker}>
      <View {...access} accessible style={style.wheel}>
        {/* TalkBack would go through the terms, where a swipe up or down turns them. */}
        <View importantForAccessibility="no-hide-descendants">
          <Carousel
            ref={carousel}
            data={terms}
            sliderWidth={formWidth}
            itemWidth={formWidth / TERMS_IN_VIEW}
            firstItem={initialIndex}
            autoplay={false}
            enableMomentum
            inactiveSlideScale={0.8}
            onScroll={() => {
              if (!isSnapping.current && carousel.current) turnTo(carousel.current.currentIndex)
            }}
            // Where it will come to rest is known at once, so nobody who is quick goes on with another term.
            onBeforeSnapToItem={index => {
              isSnapping.current = true
              turnTo(index)
            }}
            onSnapToItem={() => (isSnapping.current = false)}
            renderItem={({ item, index }) => (
              <RepayMonthsPickerItem
                label={item.value === 'other' ? t('others') : item.label}
                unitLabel={unitLabel}
                showUnit={item.value !== 'other'}
                onPressItem={() => {
                  carousel.current?.snapToItem(index)
                  // The one in the middle may only stand in for the chosen one.
                  scrollCallback(index)
                }}
              />
            )}
          />
        </View>
        <LinearGradient
          {...LINEAR_GRADIENT_LOCATIONS}
          colors={[PICKER_SIDE_COLOR, PICKER_CENTER_COLOR, PICKER_SIDE_COLOR]}
          pointerEvents="none"
          style={StyleSheet.absoluteFill}
        />
      </View>
      <TermPointer width={responsiveSize(18)} />
    </View>
  )
})

type RepayMonthsPickerItemProps = { label: string; unitLabel: string; showUnit: boolean; onPressItem: () => void }

function RepayMonthsPickerItem({ label, unitLabel, showUnit, onPressItem }: RepayMonthsPickerItemProps) {
  const style = useStyle()
  return (
    <Pressable tabIndex={-1} style={style.item} onPress={onPressItem}>
      <Text variant="extra-bold" size={showUnit ? 21 : 16} lineHeight={1.2} color={COLORS.primary}>
        {label}
      </Text>
      {showUnit && (
        <Text size={10} lineHeight={1.2} color={COLORS.primary}>
          {unitLabel}
        </Text>
      )}
    </Pressable>
  )
}

const useStyle = makeStyle(({ formWidth, responsiveSize }) => ({
  picker: { alignItems: 'center', width: formWidth },
  wheel: { width: formWidth, height: responsiveSize(70), borderRadius: 12, overflow: 'hidden' },
  item: { height: responsiveSize(70), alignItems: 'center', justifyContent: 'center' },
}))
