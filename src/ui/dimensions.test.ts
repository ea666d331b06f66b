/* eslint-disable @typescript-eslint/no-require-imports -- each case starts the app anew */
import type * as React from 'react'
import type * as Native from 'react-native'
import type * as Device from '@/platform/device'
import type * as Phone from '@/platform/simulatedPhone'
import type * as Kit from './dimensions'

type Sizes = ReturnType<typeof Kit.useDimensions>
type Size = [width: number, height: number]
type Server = { renderToString: (view: React.ReactElement) => string }

/**
 * Starts the app on a simulated device. `read` returns the dimensions that a view gets. `resize` changes the size of
 * the window.
 */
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
  const { phone }: typeof Phone = require('@/platform/simulatedPhone')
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
test.each(phones)('a phone of %j scales the design by its shorter side', (size, small, header, headerWithNotch) => {
  const { responsiveSize, HEADER_HEIGHT, formWidth } = startOn(size).read()
  expect([responsiveSize(14), HEADER_HEIGHT, formWidth]).toEqual([small, header, size[0]])
  expect(startOn(size, { hasNotch: true }).read().HEADER_HEIGHT).toBeCloseTo(headerWithNotch)
})

test('on a tablet the content is a column, and sizes are scaled to that column', () => {
  const { responsiveSize, formWidth, tabletFormSpacing, icons } = startOn([800, 1280], {
    kind: 'android-tablet',
  }).read()
  expect([formWidth, tabletFormSpacing, responsiveSize(14), responsiveSize(14, true)]).toEqual([612.5, 93.75, 23, 24])
  expect(icons.ICON_SIZE_M.width).toBe(39)
})

test('after a rotation, sizes are as if the app had started that way; a keyboard changes only the height', () => {
  const sizes = ({ responsiveSize, verticalScale, moderateScale, HEADER_HEIGHT, windowWidth, height }: Sizes) => [
    ...[responsiveSize(100), verticalScale(100), moderateScale(22), HEADER_HEIGHT],
    ...[windowWidth, height],
  ]
  const upright = startOn([820, 1180], { kind: 'ios-tablet' })
  const before = sizes(upright.read())
  upright.resize([1180, 820])
  const turned = sizes(upright.read())
  upright.resize([1180, 500])
  expect(sizes(upright.read())).toEqual([...turned.slice(0, -1), 500])
  upright.resize([820, 1180])
  expect(sizes(upright.read())).toEqual(before)
  expect(turned).toEqual(sizes(startOn([1180, 820], { kind: 'ios-tablet' }).read()))
})

test('font sizes on a phone are the same in landscape and portrait', () => {
  const phone = startOn([390, 844])
  const upright = phone.read()
  phone.resize([844, 390])
  const turned = phone.read()
  for (const size of [7, 14, 70]) expect(turned.responsiveSize(size)).toBe(upright.responsiveSize(size))
  expect(turned.HEADER_HEIGHT).toBe(upright.HEADER_HEIGHT)
})

test('rounds half points up, for negative sizes too', () => {
  const { responsiveSize } = startOn([375, 667]).read()
  expect([responsiveSize(2.5), responsiveSize(-11.5)]).toEqual([3, -11])
})
