import { useEffect, type RefObject } from 'react'
import type { ScrollView } from 'react-native'
import { ScrollSlider } from '@/ui/sliders/ScrollSlider'

type AgreementScrollIndicatorProps = {
  scrollViewRef: RefObject<ScrollView | null>
  /** The scroll offset at which the indicator shows 100. */
  contentHeight: number
  /** The position of the indicator, in percent. */
  indicatorValue: number
  setIndicatorValue: (value: number) => void
  /** Called while the user moves the indicator. */
  onValueChangeCallback?: () => void
  /** Called when the user releases the indicator. */
  onSlidingCompleteCallback?: () => void
}

/** Shows a large scroll bar for an agreement. The first four props come from `useCustomScroll`. */
export function AgreementScrollIndicator({
  scrollViewRef,
  contentHeight,
  indicatorValue,
  setIndicatorValue,
  onValueChangeCallback,
  onSlidingCompleteCallback,
}: AgreementScrollIndicatorProps) {
  const max = contentHeight ? 100 : 0
  useEffect(() => {
    if (indicatorValue > max) setIndicatorValue(max)
  }, [indicatorValue, max, setIndicatorValue])

  return (
    <ScrollSlider
      show={max > 0}
      value={indicatorValue}
      max={max}
      onChange={([value = 0]) => {
        scrollViewRef.current?.scrollTo({ y: Math.ceil((contentHeight * value) / 100), animated: false })
        onValueChangeCallback?.()
      }}
      onChangeFinish={([value]) => {
        if (value === undefined) return
        setIndicatorValue(Math.min(value, max))
        onSlidingCompleteCallback?.()
      }}
    />
  )
}
