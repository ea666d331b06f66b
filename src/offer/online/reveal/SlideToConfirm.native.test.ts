import { pressOn } from '@/platform/testing/phoneViews'
import { createElement } from 'react'
import { AppRegistry } from 'react-native'
import { SlideToConfirm } from './SlideToConfirm'

test('a double tap with a screen reader confirms, unless nothing can be confirmed yet', async () => {
  const onSuccess = jest.fn()
  for (const disabled of [true, false]) {
    const slider = { label: 'Accept', title: null, thumb: null, disabled, onSuccess }
    AppRegistry.registerComponent('Slider', () => () => createElement(SlideToConfirm, slider))
    AppRegistry.runApplication('Slider', { rootTag: 1, initialProps: {} })
    await new Promise(drawn => setTimeout(drawn, 100))
    pressOn(1, 'Accept')
    expect(onSuccess).toHaveBeenCalledTimes(disabled ? 0 : 1)
  }
})
