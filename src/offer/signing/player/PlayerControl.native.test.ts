import { getLatestPlayer } from '@/platform/testing/audio'
import { audioServer } from '@/platform/testing/audioServer'
import { render, getAllViews, pressWithoutTouch, getSurfaceText, waitUntil } from '@/platform/testing/renderer'
import { announcedTexts } from '@/platform/testing/screenReader'
import { NavigationContext } from '@react-navigation/native'
import { createElement } from 'react'
import { Platform } from 'react-native'
import { Provider } from 'react-redux'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { setupStlAudioInstance } from '@/offer/online/stlSlice'
import { phone } from '@/platform/simulatedPhone'
import { PlayerControl } from './PlayerControl'

/** A screen that is always in front. */
const page = { isFocused: () => true, addListener: () => () => {} }
const load = () =>
  void store.dispatch(setupStlAudioInstance({ instanceId: 'loanAgreementInstance', audioSrc: audioServer.address }))

test('shows and announces that a recording cannot be played, resumes it after a retry, and keeps the phone awake', async () => {
  i18n.changeLanguage('en')
  const { answer } = audioServer
  audioServer.answer = reply => reply.writeHead(500).end()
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
  await render(createElement(Provider, { store, children: onPage }))
  await waitUntil(() => /cannot be played/.test(getSurfaceText(1)))
  await waitUntil(() => announcedTexts.length > 0)
  expect(announcedTexts).toEqual([expect.stringMatching(/cannot be played/)])

  const isAsked = new Promise<() => void>(tell => (audioServer.answer = reply => tell(() => answer(reply))))
  pressWithoutTouch(1, 'Please try again')
  const isLoading = () => getAllViews().some(({ props }) => props?.role === 'progressbar')
  await waitUntil(isLoading)
  expect(isLoading()).toBe(true)
  // iOS downloads the whole recording, and would stop if the phone went to sleep. Android's player continues.
  expect(phone.isKeptAwake).toBe(Platform.OS === 'ios')

  const send = await isAsked
  send()
  await waitUntil(() => getLatestPlayer().playing)
  expect(getLatestPlayer().currentTime).toBe(42)
  await waitUntil(() => phone.isKeptAwake)
  expect(phone.isKeptAwake).toBe(true)
  getLatestPlayer().playFor(18)
  await waitUntil(() => !phone.isKeptAwake)
  expect(phone.isKeptAwake).toBe(false)
  expect(onAudioEnd).toHaveBeenCalledTimes(1)
})
