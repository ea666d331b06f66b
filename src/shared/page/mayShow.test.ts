import { phone } from '@/platform/pretendedPhone'
import { settings } from '@/platform/settings'
import { mayShow } from './mayShow'

test.each([
  ['https://www.tallyra.example/en/loans', true],
  ['https://a.example/?https://www.tallyra.example/', false],
  ['https://www.tallyra.example@a.example/', false],
])('on Android, where pages may film unasked, the app itself shows %s: %s', (address, isShown) => {
  settings.websiteHost = 'https://www.tallyra.example'
  const onOutside = jest.fn()
  const ask = (mayLoad: boolean) => mayShow(address, { mayLoad: () => mayLoad, onOutside })

  phone.set({ device: 'ios-phone' })
  expect([ask(true), ask(false)]).toEqual([true, false])
  phone.set({ device: 'android-phone' })
  expect(ask(false)).toBe(false)
  expect(onOutside).not.toHaveBeenCalled()
  expect(ask(true)).toBe(isShown)
  expect(onOutside.mock.calls).toEqual(isShown ? [] : [[address]])
})
