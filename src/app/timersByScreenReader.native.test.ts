/*
 * Opens screens with a countdown on a stopped clock, and moves a simulated screen reader over
 * them. `announcedTexts` collects what is spoken unasked, while `getAnnouncements` gives what the
 * user hears by moving to an element. The first test wants the time only in the latter. The second
 * wants a few spoken texts on Android, and none on other platforms.
 */
import {
  announcedTexts,
  getAnnouncedElements,
  getAnnouncements,
  moveScreenReaderTo,
} from '@/platform/testing/screenReader'
import { playAudioFor } from '@/platform/testing/audio'
import { audioServer } from '@/platform/testing/audioServer'
import { render, sendViewEvent } from '@/platform/testing/renderer'
import { advanceTime, stopClock } from '@/platform/testing/timeAndAnimations'
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { createElement, type ComponentType } from 'react'
import { Platform } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { HkidTutorial } from '@/application/idv/tutorial/HkidTutorial'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { setupStlAudioInstance } from '@/offer/online/stlSlice'
import { LoanConsent } from '@/offer/signing/agreements/LoanConsent'
import * as templates from '@/offer/signing/agreements/useAgreementText'
import { OtpCountDown } from '@/shared/otp/OtpCountDown'

jest.spyOn(templates, 'useAgreementText').mockReturnValue('<p>The borrower promises</p>')

beforeAll(() => {
  stopClock()
  i18n.changeLanguage('en')
})

const Stack = createStackNavigator()
async function open(component: ComponentType) {
  const screen = createElement(Stack.Screen, { name: 'Page', component, initialParams: { loanType: 'STL' } })
  const pages = createElement(NavigationContainer, null, createElement(Stack.Navigator, null, screen))
  const inside = createElement(SafeAreaProvider, { initialMetrics: initialWindowMetrics }, pages)
  await render(createElement(Provider, { store, children: inside }))
  await advanceTime(1000)
}

/**
 * Moves the recording and the clock together, one second at a time, so that a countdown passes
 * through each of its values as it would for a user.
 */
async function listenFor(seconds: number) {
  for (let passed = 0; passed < seconds; passed++) {
    playAudioFor(1)
    await advanceTime(1000)
  }
}

const Code = () => createElement(OtpCountDown, { statusText: '', onExpired() {}, onResend() {} })
const Agreement = () =>
  createElement(LoanConsent, { agreementName: 'loanAgreement', counter: 30, nextRoute: 'BorrowerDeclaration' })

beforeEach(() => {
  store.dispatch(setupStlAudioInstance({ instanceId: 'loanAgreementInstance', audioSrc: audioServer.address }))
})

// The patterns leave the exact second open, because the reader spends two seconds on each element.
// For example, `5\d` accepts 50 to 59.
test.each([
  ['a one-time password', Code, /Resend in 5\ds/],
  ['the tutorial', HkidTutorial, /^Scan ID.* \(?\ds/i],
  ['the recording of an agreement', Agreement, /^I Agree.* \(?\d\ds/],
])('a screen reader reads the time of %s only when the user moves to it', async (_, screen, time) => {
  await open(screen)
  // Drops what was spoken while the screen opened. The array is shared, so it is emptied in place.
  announcedTexts.length = 0
  for (const element of getAnnouncedElements()) {
    moveScreenReaderTo(element)
    await listenFor(2)
  }
  expect(announcedTexts).toEqual([])
  expect(getAnnouncements()).toContainEqual(expect.stringMatching(time))
})

const isAndroid = Platform.OS === 'android'
test('TalkBack announces when an agreement can be accepted, and the time to which its recording was moved', async () => {
  await open(Agreement)
  // A button that commits is busy for its first seconds.
  await listenFor(3)
  const find = (label: RegExp) => getAnnouncedElements().find(element => label.test(element.label))!
  moveScreenReaderTo(find(/^I Agree/))
  announcedTexts.length = 0
  // Three of the 30 seconds have been played, so the countdown ends within these 31, after the
  // list was emptied. Only the end may be spoken, not each second.
  await listenFor(31)
  expect(announcedTexts).toEqual(isAndroid ? ['I Agree'] : [])

  const position = find(/^Position/)
  moveScreenReaderTo(position)
  announcedTexts.length = 0
  sendViewEvent(position.view, 'topAccessibilityAction', { actionName: 'increment' })
  await advanceTime(1000)
  // Looks the element up again to get its text after the move. The expected time comes from there,
  // so the test doesn't depend on how far one step goes.
  const [time] = find(/^Position/).announcement.match(/\d\d:\d\d/)!
  expect(announcedTexts).toEqual(isAndroid ? [time] : [])
})
