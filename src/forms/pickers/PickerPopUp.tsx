import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { View } from 'react-native'
import type { RouteParams } from '@/core/navigation'
import { useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { useDimensions } from '@/ui/dimensions'
import { PopUpContainer } from '@/ui/popups/PopUpContainer'
import { PopUpHeader } from '@/ui/popups/PopUpHeader'
import { useStyle } from '@/ui/popups/style'
import { getOptionLabel, getOptionValue, type DropdownOption, type OptionFields } from './options'
import { Picker } from './Picker'

declare module '@/core/navigation' {
  interface RouteParams {
    PickerPopUp: OptionFields & {
      header: string
      btnLabel?: string
      data?: readonly DropdownOption[]
      selectedValue?: string
      /** Called with the value of the chosen option, or undefined if there are no options. It must close the popup. */
      onConfirm: (value?: string) => void
    }
  }
}

/** Shows a popup in which one of several options is chosen on a wheel. */
export function PickerPopUp() {
  const params = useRoute().params as RouteParams['PickerPopUp']
  const { header, btnLabel, data = [], selectedValue, onConfirm, ...shape } = params
  const t = useTexts()
  const style = useStyle()
  const { isTablet } = useDimensions()
  const first = Math.max(
    0,
    data.findIndex(option => getOptionValue(option, shape) === selectedValue),
  )
  const [index, setIndex] = useState(first)
  const [isScrolling, setIsScrolling] = useState(false)
  const chosen = data[index]
  return (
    <PopUpContainer>
      <View style={style.sheet}>
        <PopUpHeader headerText={header} uppercase={false} showIcon />
        <View style={[style.body, isTablet && style.tabletBody]}>
          <Picker
            columns={[
              {
                label: header,
                rows: data.map(option => getOptionLabel(option, shape, t)),
                selectedIndex: index,
                markedIndex: first,
                onChange: setIndex,
              },
            ]}
            setIsScrolling={setIsScrolling}
          />
          <Button
            label={btnLabel ?? t('confirm')}
            disabled={isScrolling}
            onPress={() => onConfirm(chosen && getOptionValue(chosen, shape))}
          />
        </View>
      </View>
    </PopUpContainer>
  )
}
