import { render, getAllViews } from '@/platform/testing/renderer'
import { setScreenSize, getFrameOnScreen } from '@/platform/testing/layout'
import { isTextField } from '@/platform/testing/textFields'
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { createElement, type ComponentProps } from 'react'
import { View } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import type * as Device from '@/platform/device'
import type * as Keyboard from '@/platform/keyboard'
import { PlatformProviders } from '@/platform/PlatformProviders'
import { FormInput } from '../inputs/FormInput'
import { useLocalForm } from '../useForm'
import { FormContainer } from './FormContainer'
import { FormFooter } from './FormFooter'

jest.mock('@/platform/device', () => {
  const { device } = jest.requireActual<typeof Device>('@/platform/device')
  return { device: { ...device, isTablet: true } }
})

/** The distance that the scroll view keeps between the lower end of the caret and the keyboard, in points. */
let mockOffset = 0
jest.mock('@/platform/keyboard', () => ({
  ...jest.requireActual<typeof Keyboard>('@/platform/keyboard'),
  KeyboardAwareScrollView({ bottomOffset, children }: ComponentProps<typeof Keyboard.KeyboardAwareScrollView>) {
    mockOffset = bottomOffset!
    return children
  },
}))

function Page() {
  const form = useLocalForm({})
  const footer = createElement(View, { testID: 'footer' }, createElement(FormFooter, { progress: 50 }))
  return createElement(FormContainer<Record<string, unknown>>, {
    form,
    footer,
    children: createElement(FormInput, { name: 'floor' }),
  })
}
const Stack = createStackNavigator()

test.each([
  ['in portrait', [1640, 2360, 2]],
  ['in landscape', [2360, 1640, 2]],
] as const)('on a tablet %s, the footer above the keyboard hides no typed text', async (_orientation, tablet) => {
  setScreenSize(tablet)
  const children = createElement(Stack.Screen, { name: 'Page', component: Page })
  const page = createElement(NavigationContainer, null, createElement(Stack.Navigator, { children }))
  const inside = createElement(SafeAreaProvider, { initialMetrics: initialWindowMetrics }, page)
  await render(createElement(PlatformProviders, null, inside))
  const field = getAllViews().find(isTextField)!
  const footer = getAllViews().find(({ props }) => props?.testID === 'footer')!
  const line = Number(field.props!.fontSize) * 1.2
  // iOS measures the caret from the top of its line, and the line is in the middle of the field.
  const underCaret = (getFrameOnScreen(field).height - line) / 2
  expect(mockOffset - underCaret).toBeGreaterThanOrEqual(getFrameOnScreen(footer).height)
})
