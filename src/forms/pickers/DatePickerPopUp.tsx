import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { View } from 'react-native'
import type { RouteParams } from '@/core/navigation'
import { Button } from '@/ui/buttons/Button'
import { useDimensions } from '@/ui/dimensions'
import { PopUpContainer } from '@/ui/popups/PopUpContainer'
import { PopUpHeader } from '@/ui/popups/PopUpHeader'
import { useStyle } from '@/ui/popups/style'
import { getInitialBirthDate, parseDay, formatDay, type CalendarDay } from './birthDates'
import { ScrollDatePicker } from './ScrollDatePicker'

declare module '@/core/navigation' {
  interface RouteParams {
    DatePickerPopUp: {
      header: string
      btnLabel: string
      /** The date at which the wheels start, as YYYY/MM/DD. */
      defaultDate?: string
      /** Called with the chosen date, such as 2001-3-9. It must close the popup. */
      onPressConfirm: (date: string) => void
    }
  }
}

/** Shows a popup in which a date of birth is chosen on wheels. */
export function DatePickerPopUp() {
  const { header, btnLabel, defaultDate, onPressConfirm } = useRoute().params as RouteParams['DatePickerPopUp']
  const style = useStyle()
  const { isTablet } = useDimensions()
  const [date, setDate] = useState(() => getInitialBirthDate(defaultDate))
  const [marked, setMarked] = useState(() => parseDay(defaultDate))
  const [isScrolling, setIsScrolling] = useState(false)

  function change(applyTurn: (date: CalendarDay) => CalendarDay) {
    setDate(applyTurn)
    setMarked(undefined)
  }
  return (
    <PopUpContainer>
      <View style={style.sheet}>
        <PopUpHeader headerText={header} showIcon />
        <View style={[style.body, isTablet && style.tabletBody]}>
          <ScrollDatePicker date={date} setDate={change} marked={marked} setIsScrolling={setIsScrolling} />
          <Button label={btnLabel} disabled={isScrolling} onPress={() => onPressConfirm(formatDay(date))} />
        </View>
      </View>
    </PopUpContainer>
  )
}
