import { latestSound } from '@/platform/testing/phoneSounds'
import { plainServer } from '@/platform/testing/plainServer'
import { draw, everyView, pressOn, readSurface, waitUntil } from '@/platform/testing/phoneViews'
import { NavigationContext } from '@react-navigation/native'
import { createElement } from 'react'
import { Platform } from 'react-native'
import { Provider } from 'react-redux'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { setupStlAudioInstance } from '@/offer/online/stlSlice'
import { phone } from '@/platform/pretendedPhone'
import { PlayerControl } from './PlayerControl'

/** A screen that is always in front. */
const page = { isFocused: () => true, addListener: () => () => {} }
const load = () =>
  void store.dispatch(setupStlAudioInstance({ instanceId: 'loanAgreementInstance', audioSrc: plainServer.address }))

test('shows that a recording cannot be played, resumes it after a retry, and keeps the phone awake', async () => {
  i18n.changeLanguage('en')
  const { answer } = plainServer
  plainServer.answer = reply => reply.writeHead(500).end()
  load()
  const onAudioEnd = jest.fn()
  const player = createElement(PlayerControl, {
    isSTL: true,
    agreementName: 'loanAgreement',
    startSeconds: 42,
    isOpen: false,
    setIsOpen: () => {},
    onAudioEnd,
    onRetry: load,
  })
  const onPage = createElement(NavigationContext.Provider, { value: page as never }, player)
  await draw(createElement(Provider, { store, children: onPage }))
  await waitUntil(() => /cannot be played/.test(readSurface(1)))

  const isAsked = new Promise<() => void>(tell => (plainServer.answer = reply => tell(() => answer(reply))))
  pressOn(1, 'Please try again')
  const isLoading = () => everyView().some(({ props }) => props?.role === 'progressbar')
  await waitUntil(isLoading)
  expect(isLoading()).toBe(true)
  // iOS downloads the whole recording, and would stop if the phone went to sleep. Android's player continues.
  expect(phone.isKeptAwake).toBe(Platform.OS === 'ios')

  const send = await isAsked
  send()
  await waitUntil(() => latestSound().playing)
  expect(latestSound().currentTime).toBe(42)
  await waitUntil(() => phone.isKeptAwake)
  expect(phone.isKeptAwake).toBe(true)
  latestSound().goOn(18)
  await waitUntil(() => !phone.isKeptAwake)
  expect(phone.isKeptAwake).toBe(false)
  expect(onAudioEnd).toHaveBeenCalledTimes(1)
})
