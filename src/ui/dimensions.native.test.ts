import { render } from '@/platform/testing/renderer'
import { waitForRendering } from '@/platform/testing/timeAndAnimations'
import { requireNativeModule } from 'expo-modules-core'
import { createElement } from 'react'
import { Dimensions } from 'react-native'
import type * as Kit from './dimensions'

type Size = readonly [width: number, height: number]
const pixels = ([width, height]: Size) => ({ width, height, scale: 1, fontScale: 1 })
const setSizes = (screen: Size, window = screen) =>
  Dimensions.set({ screenPhysicalPixels: pixels(screen), windowPhysicalPixels: pixels(window) })

test('a foldable phone that is open at the start counts as a tablet, also in split screen, until it is folded', async () => {
  setSizes([707, 823])
  Object.assign(requireNativeModule<object>('ExpoDevice'), { deviceType: 2 })
  const { useDimensions } = jest.requireActual<typeof Kit>('./dimensions')
  let isTablet = false
  function Page() {
    isTablet = useDimensions().isTablet
    return null
  }
  const isTabletOn = async (...sizes: [screen: Size, window?: Size]) => {
    setSizes(...sizes)
    await waitForRendering()
    return isTablet
  }
  await render(createElement(Page))
  expect(isTablet).toBe(true)
  expect(await isTabletOn([823, 707])).toBe(true)
  expect(await isTabletOn([823, 707], [411, 707])).toBe(true)
  expect(await isTabletOn([368, 905])).toBe(false)
  expect(await isTabletOn([707, 823])).toBe(false)
})
