import { LinearGradient } from 'expo-linear-gradient'
import { memo, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { TermPointer } from '@/assets/pictures/TermPointer'
import { useTexts } from '@/i18n/translator'
import { Carousel, type CarouselHandle } from '@/ui/Carousel'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Pressable } from '@/ui/press/Pressable'
import { getSliderAccessibility } from '@/ui/sliders/sliderAccessibility'
import { Text } from '@/ui/Text'

/** A number of months to choose. The value "other" stands for one that is typed. */
export type LoanTerm = { label: string; value: string }

type RepayMonthsPickerProps = {
  /** What the customer chooses here, for screen readers. */
  label?: string
  terms?: readonly LoanTerm[]
  unitLabel: string
  /** The index of the term that is selected at first. If this changes, the wheel turns to the new one. */
  initialIndex: number
  /** Called with the index of each term that reaches the middle, and of each one that is pressed. */
  scrollCallback: (index: number) => void
}

const PICKER_SIDE_COLOR = COLORS.white
const PICKER_CENTER_COLOR = `${COLORS.white}00`
const LINEAR_GRADIENT_LOCATIONS = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } }
const TERMS_IN_VIEW = 5

/** Shows a wheel of terms. The one in the middle is chosen. */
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
  const [selectedIndex, setSelectedIndex] = useState(initialIndex)
  const reported = useRef(initialIndex)
  const isSnapping = useRef(false)

  useEffect(() => {
    if (reported.current === initialIndex) return
    reported.current = initialIndex
    setSelectedIndex(initialIndex)
    carousel.current?.snapToItem(initialIndex, false)
  }, [initialIndex])

  /** Reports each term on the way too, so that a fast turn reports the same terms as a slow one. */
  function selectUpTo(index: number) {
    while (reported.current !== index) {
      reported.current += Math.sign(index - reported.current)
      scrollCallback(reported.current)
    }
    setSelectedIndex(index)
  }

  if (!terms.length) return null
  const toValueText = (term?: LoanTerm) => (term?.value === 'other' ? t('others') : `${term?.label} ${unitLabel}`)
  const access = getSliderAccessibility({
    label,
    value: selectedIndex,
    valueText: toValueText(terms[selectedIndex]),
    min: 0,
    max: terms.length - 1,
    keyStep: 1,
    moveTo: index => carousel.current?.snapToItem(index),
  })
  return (
    <View style={style.picker}>
      <View {...access} accessible style={style.wheel}>
        {/* Hides the terms from TalkBack, which would otherwise go through them. A swipe up or down turns the wheel. */}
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
              if (!isSnapping.current && carousel.current) selectUpTo(carousel.current.currentIndex)
            }}
            // Reports the final term before the wheel stops. Otherwise a quick customer could continue with another
            // one.
            onBeforeSnapToItem={index => {
              isSnapping.current = true
              selectUpTo(index)
            }}
            onSnapToItem={() => (isSnapping.current = false)}
            renderItem={({ item, index }) => (
              <RepayMonthsPickerItem
                label={item.value === 'other' ? t('others') : item.label}
                unitLabel={unitLabel}
                showUnit={item.value !== 'other'}
                onPressItem={() => {
                  carousel.current?.snapToItem(index)
                  // Also reports a term that is already in the middle. The form may hold another one, which the wheel
                  // can't show.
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
