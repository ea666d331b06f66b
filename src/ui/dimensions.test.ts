/* eslint-disable @typescript-eslint/no-require-imports -- each case starts the app anew */
import type * as React from 'react'
import type * as Native from 'react-native'
import type * as Device from '@/platform/device'
import type * as Phone from '@/platform/pretendedPhone'
import type * as Kit from './dimensions'

type Size = [width: number, height: number]
type Server = { renderToString: (view: React.ReactElement) => string }

/** Starts the app on a device, and answers what a view on it reads, now or after the window has changed. */
function startOn([width, height]: Size, { kind = 'ios-phone' as Phone.PhoneKind, hasNotch = false } = {}) {
  jest.resetModules()
  const { Dimensions }: typeof Native = require('react-native')
  const { createElement }: typeof React = require('react')
  const { renderToString }: Server = require('react-dom/server')

  const resize = ([newWidth, newHeight]: Size) => {
    const window = { width: newWidth, height: newHeight, scale: 1, fontScale: 1 }
    Dimensions.set({ window, screen: window })
  }
  resize([width, height])
  const { phone }: typeof Phone = require('@/platform/pretendedPhone')
  const { device }: typeof Device = require('@/platform/device')
  phone.set({ device: kind })
  device.hasNotch = hasNotch
  const kit: typeof Kit = require('./dimensions')

  function read() {
    const seen: (ReturnType<typeof kit.useDimensions> & { icons: ReturnType<typeof kit.useIcons> })[] = []
    const View = () => {
      seen.push({ ...kit.useDimensions(), icons: kit.useIcons() })
      return null
    }
    renderToString(createElement(View))
    return seen[0]!
  }
  return { kit, read, resize }
}

const phones: [size: Size, small: number, header: number, headerWithNotch: number][] = [
  [[375, 667], 14, 70, 56],
  [[360, 800], 13, 67, 53.6],
  [[414, 896], 15, 77, 61.6],
]
test.each(phones)('a phone of %j scales sizes by its narrower side', (size, small, header, headerWithNotch) => {
  const { responsiveSize, HEADER_HEIGHT, formWidth } = startOn(size).read()
  expect([responsiveSize(14), HEADER_HEIGHT, formWidth]).toEqual([small, header, size[0]])
  expect(startOn(size, { hasNotch: true }).read().HEADER_HEIGHT).toBeCloseTo(headerWithNotch)
})

test('a tablet has a column in its middle, and start-up icons that know nothing of it', () => {
  const { kit, read } = startOn([800, 1280], { kind: 'android-tablet' })
  const { responsiveSize, formWidth, tabletFormSpacing, icons } = read()
  expect([formWidth, tabletFormSpacing, responsiveSize(14), responsiveSize(14, true)]).toEqual([612.5, 93.75, 23, 24])
  expect([icons.ICON_SIZE_M.width, kit.ICON_SIZE_M.width]).toEqual([39, 46])
})

test('a rotation changes the window, but not what was read at the start', () => {
  const { kit, read, resize } = startOn([360, 800])
  expect(kit.moderateScale(22)).toBeCloseTo(21.56)
  resize([800, 360])
  const { windowWidth, height, width, responsiveSize } = read()
  expect([windowWidth, height, width]).toEqual([800, 360, 800])
  // The height at the start still limits the sizes.
  expect(responsiveSize(100)).toBe(120)
  expect([kit.deviceWidth, kit.deviceHeight, kit.SCREEN_WIDTH, kit.SCREEN_HEIGHT]).toEqual([360, 800, 360, 800])
})

test('half points are rounded up, on both sides of nought', () => {
  const { kit } = startOn([375, 667])
  expect([kit.scaleFontSize(2.5), kit.scaleFontSize(-11.5)]).toEqual([3, -11])
})
