/** @jest-environment jsdom */
import { act, createElement } from 'react'
import { AppRegistry, Text } from 'react-native'
import { Pressable } from './Pressable'
import { Touchable } from './Touchable'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

test.each([
  ['link', 'Enter'],
  ['checkbox', ' '],
  ['radio', ' '],
  ['switch', ' '],
  ['tab', ' '],
] as const)('a %s is pressed once by the key "%s", however long the user holds it', async (role, key) => {
  for (const Control of [Pressable, Touchable]) {
    const onPress = jest.fn()
    const rootTag = document.body.appendChild(document.createElement('div'))
    const children = createElement(Text, null, 'Control')
    AppRegistry.registerComponent('Control', () => () => createElement(Control, { role, onPress, children }))
    await act(async () => AppRegistry.runApplication('Control', { rootTag }))
    const control = rootTag.querySelector(`[role=${role}]`)!
    const report = (type: string, repeat = false) =>
      act(async () => control.dispatchEvent(new KeyboardEvent(type, { key, repeat, bubbles: true, cancelable: true })))
    // The key went down on another control, which has passed the focus on.
    await report('keydown', true)
    await report('keyup')
    expect(onPress).not.toHaveBeenCalled()

    await report('keydown')
    await report('keydown', true)
    await report('keyup')
    expect(onPress).toHaveBeenCalledTimes(1)
  }
})
