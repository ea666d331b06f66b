/** @jest-environment jsdom */
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import type { Action } from '@reduxjs/toolkit'
import { act } from 'react'
import { AppRegistry, type StatusBarProps } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { endSession } from '@/account/session/endSession'
import { setPromptNotiRoute } from '@/account/prompt/promptSlice'
import {
  getZolvaUserInfoSuccess,
  resetZolvaLogout,
  setAccountActive,
  setHasAccount,
  setZolvaLoginSuccess,
  setZolvaLogoutSuccess,
} from '@/account/zolvaSlice'
import { changeAppUsage, setHomePage, setIsRouteFromDeepLink } from '@/core/appSlice'
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { setAccountHolder } from '@/application/customer/customerSlice'
import { setRetakeIdvSecret } from '@/application/idvSlice'
import { restartApplication } from '@/application/resume/restartApplication'
import { applicationScreens } from '@/application/screens'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { linking } from '@/app/links/linking'
import { handleNotiRoute } from '@/app/links/pushRoutes'
import {
  closeScreen,
  trackCurrentScreen,
  getCurrentRouteName,
  goBack,
  navigate,
  navigateWithDeepLink,
  navigationRef,
  resetToHomeWith,
  popTo,
  replaceIfOpen,
  replace,
  setLinking,
  type PopUpParams,
} from '@/core/navigation'
import { store } from '@/core/store'
import { CONTACT_FORM, DOC_SUBMISSION_FORM, HKID_FORM } from '@/core/tables/formNames'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import { RESUME_TEMP_PREFIX } from '@/core/tables/resume'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { documentScreens } from '@/documents/screens'
import { formStore, UPDATE_VALUES } from '@/forms/formStore'
import type { FormId } from '@/forms/formValues'
import { getCurrentStageSuccess, openStlApplication } from '@/offer/online/stlSlice'
import { offerScreens } from '@/offer/screens'
import { phone } from '@/platform/simulatedPhone'
import { storage } from '@/platform/storage'
import { mgmState, setFriendCode, setFromDeepLink, setReferralCode } from '@/core/mgmSlice'
import type { HeaderParams } from '@/ui/frame/Header'
import { beginApplication, restartIdentityCheck } from '@/shared/flow/beginApplication'
import { openContactFromAlert } from '@/shared/flow/openContactFromAlert'
import { startOver } from '@/shared/flow/flowReset'
import { closeApplicationScreens, getFlowOfRoute, FLOWS, endFlowsAtLogin, type Flow } from '@/shared/flow/flows'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { openAccountDetails } from '@/ui/html/openHtmlLink'
import { ModalWindow } from '@/ui/popups/ModalWindow'
import { SwaStackNavigator } from './SwaStack'
import { ZolvaStackNavigator } from './ZolvaStack'

// The content of the screens doesn't matter here.
jest.mock('@/ui/stack/onDemand', () => ({ onDemand: () => () => () => null }))
// Animations need a canvas, which jsdom lacks.
jest.mock('@/ui/Lottie', () => ({ Lottie: () => null }))
// Browsers have no status bar. This shows its style as text.
jest.mock('react-native-web/dist/exports/StatusBar', () => ({
  __esModule: true,
  default: ({ barStyle }: StatusBarProps) => barStyle,
}))
Object.assign(globalThis, {
  IS_REACT_ACT_ENVIRONMENT: true,
  matchMedia: () => ({ matches: false }),
  ResizeObserver: class {
    observe() {}
    unobserve() {}
    disconnect() {}
  },
})
jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] })

const Root = createStackNavigator()
const screen = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, bottom: 0, left: 0, right: 0 } }

const App = () => (
  <Provider store={store}>
    <SafeAreaProvider initialMetrics={screen}>
      <NavigationContainer ref={navigationRef} navigationInChildEnabled>
        <Root.Navigator screenOptions={{ headerShown: false }}>
          <Root.Screen name="swa" component={SwaStackNavigator} />
          <Root.Screen name="zolva" component={ZolvaStackNavigator} />
        </Root.Navigator>
      </NavigationContainer>
    </SafeAreaProvider>
  </Provider>
)

beforeAll(async () => {
  // React Navigation warns of functions in route parameters. They do no harm, because the app never stores the
  // navigation state.
  jest.spyOn(console, 'warn').mockImplementation()
  store.dispatch(changeAppUsage(true))
  AppRegistry.registerComponent('Test', () => App)
  await act(async () => AppRegistry.runApplication('Test', { rootTag: document.body }))
})
beforeEach(async () => {
  await open('HomeScreen')
  await change(resetZolvaLogout(), setReferralCode({ referralCode: 'FRIEND', isSTL: false }))
  const data = { mobilePhoneNo: '60000001' }
  await act(async () => formStore.dispatch({ type: UPDATE_VALUES, payload: { id: CONTACT_FORM, data } }))
})

const change = (...actions: Action[]) => act(async () => actions.forEach(store.dispatch))
const open = (name: RouteName) => act(async () => navigate(name))
const leave = () => act(async () => (navigationRef.getCurrentRoute()?.params as HeaderParams).onPressRightBtn?.())
/** The test ids of the buttons of a popup. */
const BUTTONS = { primary: 'button__touchable', secondary: 'button__touchableForTextButton' }
async function press(button: keyof typeof BUTTONS) {
  // The buttons wait until the popup can have been read.
  await act(() => jest.advanceTimersByTimeAsync(1000))
  const all = document.querySelectorAll<HTMLElement>(`[data-testid=${BUTTONS[button]}]`)
  // A popup that was closed may still be sliding away.
  await act(async () => [...all].findLast(one => !one.closest('[aria-hidden=true]'))?.click())
}
/** Simulates a phone that isn't used for this time, and is asleep for most of it. */
const wait = (minutes: number) =>
  act(async () => {
    jest.setSystemTime(Date.now() + minutes * 60_000)
    await jest.advanceTimersByTimeAsync(12_001)
  })

test('an idle application ends after half an hour, and its data is cleared', async () => {
  await open('LoanRequest')
  await wait(29)
  await open('HKIDInfo')
  await wait(29)
  expect(getCurrentRouteName()).toBe('HKIDInfo')
  await wait(1)
  expect(getCurrentRouteName()).toBe('AlertPopUp')

  await press('primary')
  expect(getCurrentRouteName()).toBe('HomeScreen')
  expect(navigationRef.canGoBack()).toBe(false)
  expect(formStore.getState()[CONTACT_FORM]?.values?.mobilePhoneNo).toBe('')
  expect(store.getState().mgm).toEqual(mgmState)
})

test('the session timer runs only in a flow', async () => {
  await open('LoanRequest')
  await open('HomeScreen')
  await wait(31)
  expect(getCurrentRouteName()).toBe('HomeScreen')
  await open('ContactUs')
  await wait(31)
  expect(getCurrentRouteName()).toBe('ContactUs')
})

test.each<[string, () => void]>([
  ['the login', () => navigate('Zolva', { screen: 'ZolvaLogin' })],
  ['the account that a link has opened', () => navigateWithDeepLink({ path: 'tallyra://zolva/login/ZolvaHome' })],
])('a flow that a visitor has left below %s expires, and nothing else does', async (_, goOn) => {
  setLinking(linking)
  for (const [begin, page] of [
    ['LoanOffer', 'AlertPopUp'],
    ['LoanRequest', 'AlertPopUp'],
    ['HomeScreen', 'ZolvaLogin'],
  ] as const) {
    await open(begin)
    await act(async () => goOn())
    expect(getCurrentRouteName()).toBe('ZolvaLogin')
    await wait(31)
    expect(getCurrentRouteName()).toBe(page)
    if (page === 'AlertPopUp') await press('primary')
    await act(async () => startOver('HomeScreen'))
  }
})

test('a customer on the account home stays logged in, even if they have started an application', async () => {
  await change(login, setHasAccount(true), getZolvaUserInfoSuccess({ customerId: 'A123456-3' } as ZolvaUserInfo))
  await act(async () => beginApplication())
  await open('LoanRequest')
  await open('Zolva')
  await open('ZolvaHome')
  await wait(31)
  expect([getCurrentRouteName(), store.getState().zolva.jwt]).toEqual(['ZolvaHome', 'token'])
})

test.each([
  ['stays there, they are logged out', () => {}, 'AlertPopUp', ''],
  ['returns to the account home, they stay logged in', leave, 'ZolvaHome', 'token'],
])('if a customer goes from a transfer to a screen of the menu and %s', async (_, goOn, page, jwt) => {
  setLinking(linking)
  await change(login, setHasAccount(true), getZolvaUserInfoSuccess({ customerId: 'A123456-3' } as ZolvaUserInfo))
  await act(async () => navigateWithDeepLink({ path: 'tallyra://zolva/detail' }))
  for (const page of ['ZolvaHome', 'FundTransfer'] as const) await open(page)
  await act(async () => void handleNotiRoute('ContactUs'))
  await goOn()
  await wait(31)
  expect([getCurrentRouteName(), store.getState().zolva.jwt]).toEqual([page, jwt])
  if (!jwt) await press('primary')
  await act(async () => startOver('HomeScreen'))
})

test.each([
  ['the account of a customer', () => {}],
  ['the account area after the logout of a customer', endSession],
])("another person's application that a customer has resumed expires below %s", async (_, end) => {
  await change(login, setHasAccount(true), getZolvaUserInfoSuccess({ customerId: 'A123456-3' } as ZolvaUserInfo))
  await act(async () => beginApplication())
  await open('VerifyInfoResumeApplication')
  // The lender has found that the application belongs to another person.
  await change(setAccountHolder(null))
  await open('SummaryInfoResumeApplication')
  await open('Zolva')
  await open('ZolvaHome')
  await act(async () => end())
  await wait(31)
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  await press('primary')
})

test('an alert after hours of sleep does not restart the idle time', async () => {
  await open('LoanRequest')
  jest.setSystemTime(Date.now() + 3 * 60 * 60_000)
  await act(async () => navigate('AlertPopUp', { message: 'No network' }))
  await wait(0)
  await press('primary')
  expect(getCurrentRouteName()).toBe('HomeScreen')
})

test('the alert of an expired session stays until its button is pressed', async () => {
  await open('LoanRequest')
  await wait(30)
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  await act(async () => navigate('AlertPopUp', { message: 'No network' }))
  await act(async () => goBack())
  await press('primary')
  expect(getCurrentRouteName()).toBe('HomeScreen')
})

const later = (act: () => void) => void Promise.resolve().then(act)
/** Opens an alert that only its button closes. */
const tell = (message: string, primaryBtnOnClick: () => void, popUp: 'PopUp' | 'AlertPopUp' = 'AlertPopUp') =>
  act(async () => navigate(popUp, { message, primaryBtnTitle: 'OK', primaryBtnOnClick, showCloseIcon: false }))
const messageInFront = () => (navigationRef.getCurrentRoute()?.params as PopUpParams | undefined)?.message

test.each<['PopUp' | 'AlertPopUp', string, () => void]>([
  ['AlertPopUp', 'opens another screen', () => navigate('HomeScreen')],
  ['AlertPopUp', 'opens another screen a moment later', () => later(() => navigate('HomeScreen'))],
  ['AlertPopUp', 'replaces itself with a screen', () => replace('HKIDInfo')],
  ['AlertPopUp', 'goes back to a screen below', () => popTo('LoanRequest')],
  ['AlertPopUp', 'closes itself and the screen below', () => [goBack, goBack].forEach(close => close())],
  ['AlertPopUp', 'closes a moment later', () => later(goBack)],
  ['PopUp', 'starts a new application a moment later', () => void restartApplication()],
])('an alert comes to the front again after a popup above it (%s) that %s', async (popUp, _, leadOn) => {
  await open('LoanRequest')
  const answer = jest.fn(() => navigate('HomeScreen'))
  await tell('Beneath', answer)
  await tell('Between', () => navigate('ContactUs'))
  await tell('Above', leadOn, popUp)
  for (const message of ['Above', 'Between', 'Beneath']) {
    expect(messageInFront()).toBe(message)
    await press('primary')
  }
  expect(answer).toHaveBeenCalledTimes(1)
  expect(getCurrentRouteName()).toBe('HomeScreen')
})

test('shows the same alert once, but two alerts if only their handlers differ', async () => {
  await open('LoanRequest')
  const ways = [jest.fn(goBack), jest.fn(goBack)] as const
  for (const way of [ways[0], ways[0], ways[1], ways[1]]) await act(async () => showTimeoutDialog({ onConfirm: way }))
  await press('primary')
  await press('primary')
  expect(ways.map(way => way.mock.calls.length)).toEqual([1, 1])
  expect(getCurrentRouteName()).toBe('LoanRequest')
})

test('a link that arrives when a flow expires opens its screen, and the flow is cleared', async () => {
  setLinking(linking)
  await change(openStlApplication({ referenceNumber: 'R1' }))
  await open('LoanOffer')
  await wait(30)
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  const after = jest.fn(() => expect(store.getState().stl.stlApplication.referenceNumber).toBeUndefined())
  await act(async () => navigateWithDeepLink({ path: 'tallyra://swa/MGMProgram', after }))
  await wait(0)
  expect(after).toHaveBeenCalledTimes(1)
  expect(getCurrentRouteName()).toBe('MGMProgram')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('HomeScreen')
})

test('an alert that a link closes is answered once, although it takes a while to disappear', async () => {
  const answer = jest.fn(goBack)
  await act(async () =>
    navigate('AlertPopUp', { primaryBtnOnClick: answer, showCloseIcon: false, answeredByLink: true }),
  )
  await act(async () => navigateWithDeepLink({ path: 'tallyra://swa/MGMProgram' }))
  await wait(0)
  expect(getCurrentRouteName()).toBe('MGMProgram')
  expect(answer).toHaveBeenCalledTimes(1)
})

test('a link opens nothing while an alert waits for its answer', async () => {
  await tell('Asked for', () => navigate('HomeScreen'))
  const after = jest.fn()
  await act(async () => navigateWithDeepLink({ path: 'tallyra://swa/MGMProgram', after }))
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  expect(after).not.toHaveBeenCalled()
  await press('primary')
})

test('a push message for the account area opens its landing screen, even if a flow has just expired', async () => {
  await open('LoanRequest')
  await wait(30)
  await act(async () => void handleNotiRoute('ZolvaTransaction'))
  await wait(0)
  // The landing screen leads on to the login, and from there to the screen.
  expect(getCurrentRouteName()).toBe('ZolvaLanding')
  expect(store.getState().prompt.notiRoute).toBe('ZolvaTransaction')
  await change(setPromptNotiRoute(undefined))
})

test('the status bar stays dark above the bright home screen, with and without popups', async () => {
  const isDark = () => document.body.textContent.includes('dark-content')
  expect(isDark()).toBe(true)
  await act(async () => navigate('AlertPopUp', { message: 'No network' }))
  expect(isDark()).toBe(true)
  await open('ContactUs')
  expect(isDark()).toBe(false)
})

test('shows an alert about a lost connection in the foreground, or on return to it', async () => {
  const phoneDoes = (event: () => void) => act(async () => event())
  await phoneDoes(() => phone.set({ online: false }))
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  await phoneDoes(() => phone.set({ online: true }))
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('HomeScreen')

  await phoneDoes(phone.leaveApp)
  await phoneDoes(() => phone.set({ online: false }))
  expect(getCurrentRouteName()).toBe('HomeScreen')
  await phoneDoes(phone.returnToApp)
  await wait(1)
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  await phoneDoes(() => phone.set({ online: true }))
})

const offerStage = getCurrentStageSuccess({ currentStage: 'LOAN_OFFER_STAGE' })
const stage = () => store.getState().stl.loanStatus.currentStage

test.each([
  ['LoanOffer', undefined],
  ['ApprovalLoan', 'R1'],
] as const)(
  'clears the data of an offer that has expired, but not when another flow expires (%s)',
  async (flow, left) => {
    await change(openStlApplication({ referenceNumber: 'R1' }))
    await open(flow)
    await open('PdfViewer')
    await wait(30)
    await press('primary')
    expect(store.getState().stl.stlApplication.referenceNumber).toBe(left)
  },
)

test.each([
  ['no application was sent from this device', () => Promise.resolve(null), undefined],
  ['its record cannot be read', () => Promise.reject(new Error('locked')), undefined],
  ['one was sent from this device', () => Promise.resolve({ referenceNumber: 'R1' }), 'LOAN_OFFER_STAGE'],
])(
  'quitting an identity check that a link has started clears the loan status unless there is an own application: %s',
  async (_, read, left) => {
    jest.spyOn(applicationRecord, 'read').mockImplementation(read)
    await change(offerStage, setRetakeIdvSecret({ referenceNo: 'R1', token: 'secret' }), setIsRouteFromDeepLink(true))
    await open('HkidSelection')
    await leave()
    await press('secondary')
    expect(getCurrentRouteName()).toBe('HomeScreen')
    expect(stage()).toBe(left)
    expect(store.getState().mgm).toEqual(mgmState)
  },
)

const login = setZolvaLoginSuccess({ authenticated: true, jwt: 'token' })

test.each([
  ['nobody is logged in', [], 'ZolvaLanding'],
  ['the accounts are still loading', [login], 'ZolvaLanding'],
  ['the account is not active yet', [login, setHasAccount(true), setAccountActive(false)], 'AccountActivation'],
  ['a customer is logged in', [login, setHasAccount(true)], 'ZolvaHomeLanding'],
])('the account area opens at the right screen when %s', async (_, actions, page) => {
  await change(...actions)
  await open('Zolva')
  expect(getCurrentRouteName()).toBe(page)
})

test('a logout closes the screens of the account area, also those that visitors can open', async () => {
  await change(login, setHasAccount(true))
  await open('Zolva')
  await open('ZolvaHome')
  await open('FundTransfer')
  await change(setZolvaLogoutSuccess())
  expect(getCurrentRouteName()).toBe('ZolvaLanding')
})

test.each([
  ['ForgotUsername', 'ZolvaHomeLanding'],
  ['DeviceBindingUnbind', 'ZolvaHomeLanding'],
  ['GenericOtp', 'ZolvaHomeLanding'],
  ['Notification', 'Notification'],
] as const)('a login closes the forms of a visitor, but no screen that only informs (%s)', async (page, left) => {
  await open('Zolva')
  await open(page)
  await change(login, setHasAccount(true))
  expect(getCurrentRouteName()).toBe(left)
})

test.each(['MGMProgram', 'WebView', 'PdfViewer'] as const)(
  'a login from the login screen above %s leads to the account',
  async page => {
    await open('Zolva')
    await open(page)
    await act(async () => navigate('Zolva', { screen: 'ZolvaLogin' }))
    await change(login, setHasAccount(true))
    expect(getCurrentRouteName()).toBe('ZolvaHomeLanding')
  },
)

test('the alert about a failed first login stays, and leads back to the login', async () => {
  await open('Zolva')
  await open('ZolvaLogin')
  await change(setAccountActive(false), login)
  await act(async () => {
    navigate('AlertPopUp', { message: 'The system is busy' })
    endSession()
  })
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('ZolvaLogin')
})

test.each([
  ['primary', 'ZolvaLanding'],
  ['secondary', 'ZolvaLogin'],
] as const)('an expired session has ended before the %s button opens %s', async (button, page) => {
  await change(login, setHasAccount(true))
  await open('Zolva')
  await open('FundTransfer')
  await wait(30)
  await press(button)
  expect(store.getState().zolva.jwt).toBe('')
  expect(getCurrentRouteName()).toBe(page)
})

test('the alert of an expired session works above the alert of a login elsewhere', async () => {
  await change(login, setHasAccount(true))
  await open('Zolva')
  await open('FundTransfer')
  await act(async () => navigate('AlertPopUp', { showCloseIcon: false, logout: true }))
  await wait(30)
  await press('primary')
  expect(getCurrentRouteName()).toBe('ZolvaLanding')
})

test('a push message opens its screen in the account area that a link has opened', async () => {
  setLinking(linking)
  await wait(0)
  await change(login, setHasAccount(true))
  await act(async () => navigateWithDeepLink({ path: 'tallyra://zolva/detail/123' }))
  await open('ZolvaHome')
  await act(async () => void handleNotiRoute('ZolvaTransaction'))
  expect(getCurrentRouteName()).toBe('ZolvaTransaction')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('ZolvaHome')
  await act(async () => startOver('HomeScreen'))
})

test('a push message opens its screen above account details that another message has opened', async () => {
  await change(login, setHasAccount(true))
  await act(async () => openAccountDetails())
  await act(async () => void handleNotiRoute('ZolvaTransaction'))
  expect(getCurrentRouteName()).toBe('ZolvaTransaction')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('RevolvingLoanDetails')
})

test('a flow that starts from the account area opens above the home screen, and can be tracked there', async () => {
  await change(login, setHasAccount(true))
  await open('Zolva')
  await act(async () => resetToHomeWith('ZolvaMobileVerificationInfo'))
  expect(getCurrentRouteName()).toBe('ZolvaMobileVerificationInfo')
  const isStillHere = trackCurrentScreen()
  await act(async () => navigate('AlertPopUp', { message: 'No network' }))
  expect(isStillHere()).toBe(true)
  await act(async () => goBack())
  await act(async () => goBack())
  expect([getCurrentRouteName(), isStillHere()]).toEqual(['HomeScreen', false])
})

test('a screen of the menu that a push message has opened above a form leads back to the form', async () => {
  const back = () => act(async () => (navigationRef.getCurrentRoute()?.params as HeaderParams).onPressLeftBtn?.())
  await open('LoanRequest')
  await act(async () => void handleNotiRoute('AppInfoAndPolicy'))
  await back()
  expect(getCurrentRouteName()).toBe('LoanRequest')
  await act(async () => void handleNotiRoute('ContactUs'))
  await leave()
  expect(getCurrentRouteName()).toBe('LoanRequest')
  await open('HomeScreen')
  await open('ContactUs')
  await leave()
  expect(getCurrentRouteName()).toBe('HomeScreen')
})

test.each([
  ['LoanRequest', 'the screens of the menu', 'ContactUs', 'ZolvaHome'],
  ['LoanRequest', 'the security settings', 'SecuritySetting', 'ZolvaHome'],
  ['LoanRequest', 'documents', 'PdfViewer', 'FundTransfer'],
  ['HomeScreen', 'documents', 'PdfViewer', 'FundTransfer'],
] as const)(
  'with %s left open, %s that are opened from the account area lead back to it',
  async (left, _, page, back) => {
    setLinking(linking)
    await open(left)
    await change(login, setHasAccount(true))
    await act(async () => navigateWithDeepLink({ path: 'tallyra://zolva/detail' }))
    await open('ZolvaHome')
    await open('FundTransfer')
    await change(setHomePage('ZolvaHome'))
    await open(page)
    expect(getCurrentRouteName()).toBe(page)
    if (page === 'ContactUs') await leave()
    else await act(async () => goBack())
    expect(getCurrentRouteName()).toBe(back)
    await change(setHomePage('HomeScreen'))
  },
)

test('after a login in the account area that a link has opened, Back leads to the form that was left', async () => {
  setLinking(linking)
  await open('LoanRequest')
  await act(async () => navigateWithDeepLink({ path: 'tallyra://zolva/login/ZolvaHome' }))
  await change(login, setHasAccount(true))
  await open('Zolva')
  expect(getCurrentRouteName()).toBe('ZolvaHomeLanding')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('LoanRequest')
})

test('a screen of the menu leads back to a form in the other account area', async () => {
  setLinking(linking)
  await open('HomeScreen')
  await change(login, setHasAccount(true))
  await open('Zolva')
  await open('FundTransfer')
  await act(async () => navigateWithDeepLink({ path: 'tallyra://zolva/detail' }))
  expect(getCurrentRouteName()).toBe('RevolvingLoanDetails')
  await open('ContactUs')
  await leave()
  expect(getCurrentRouteName()).toBe('FundTransfer')
})

test('a screen of the menu leads a visitor from the account area back to their form', async () => {
  setLinking(linking)
  await open('LoanRequest')
  await act(async () => navigateWithDeepLink({ path: 'tallyra://zolva/login/ZolvaHome' }))
  await leave()
  expect(getCurrentRouteName()).toBe('ZolvaLanding')
  await open('ContactUs')
  await leave()
  expect(getCurrentRouteName()).toBe('LoanRequest')
})

test('a screen of the menu leads a visitor without an open form back to the account area', async () => {
  setLinking(linking)
  await act(async () => navigateWithDeepLink({ path: 'tallyra://zolva/login/ZolvaHome' }))
  await leave()
  await change(setHomePage('ZolvaLanding'))
  await open('ContactUs')
  await leave()
  expect(getCurrentRouteName()).toBe('ZolvaLanding')
  await change(setHomePage('HomeScreen'))
})

function askAfterNoAnswer() {
  navigate('AlertPopUp', { message: 'No answer' })
  openContactFromAlert()
}

test.each<[string, () => void, RouteName]>([
  ['the contact screen', askAfterNoAnswer, 'ContactUs'],
  ['a push message', () => void handleNotiRoute('ContactUs'), 'ContactUs'],
  ['a link', () => navigateWithDeepLink({ path: 'tallyra://swa/MGMProgram' }), 'MGMProgram'],
  ['a document', () => navigate('PdfViewer'), 'PdfViewer'],
])('%s that is opened from a form leads back to it, also if its screen was open before', async (_, look, page) => {
  setLinking(linking)
  await open(page)
  await open('SubmissionUploadPage')
  await act(async () => look())
  expect(getCurrentRouteName()).toBe(page)
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('SubmissionUploadPage')
})

test('a push message opens account details above a transfer form, and the form stays', async () => {
  await change(login, setHasAccount(true))
  await open('Zolva')
  for (const screen of ['ZolvaHome', 'RevolvingLoanDetails', 'FundTransfer'] as const) await open(screen)
  await act(async () => void handleNotiRoute('RevolvingLoanDetails'))
  expect(getCurrentRouteName()).toBe('RevolvingLoanDetails')
  await open('FundTransfer')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('RevolvingLoanDetails')
})

test('a submitted form closes below a screen that was opened since', async () => {
  await change(login, setHasAccount(true))
  await open('Zolva')
  await open('ZolvaHome')
  await open('ZolvaSetNewPassword')
  await open('ContactUs')
  await act(async () => closeScreen('ZolvaSetNewPassword'))
  expect(getCurrentRouteName()).toBe('ContactUs')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('ZolvaHome')
})

test('opening an information screen again goes back to it if no form is in between', async () => {
  await open('ContactUs')
  await open('AppInfoAndPolicy')
  await open('ContactUs')
  await leave()
  expect(getCurrentRouteName()).toBe('HomeScreen')
})

test('leaving a form by a link clears it', async () => {
  const form = () => formStore.getState()[DOC_SUBMISSION_FORM]?.values
  await open('DocumentSubmission')
  const data = { customerName: 'Chan' }
  await act(async () => formStore.dispatch({ type: UPDATE_VALUES, payload: { id: DOC_SUBMISSION_FORM, data } }))
  await open('ContactUs')
  expect(form()).toMatchObject(data)
  await act(async () => navigateWithDeepLink({ path: 'tallyra://swa/HomeScreen' }))
  expect(form()).not.toMatchObject(data)
  expect(formStore.getState()[CONTACT_FORM]?.values).toMatchObject({ mobilePhoneNo: '60000001' })
})

test('`trackCurrentScreen` works while a screen is still opening', async () => {
  let isHere = () => false
  await act(async () => {
    startOver('HomeScreen')
    isHere = trackCurrentScreen()
  })
  expect([getCurrentRouteName(), isHere()]).toEqual(['HomeScreen', true])
})

test('the onboarding does not accept the terms of use if it is shown before them', async () => {
  await act(async () => startOver('HomeScreen'))
  await change(changeAppUsage(false))
  await open('OnboardingTutorial')
  // The last page of the onboarding does the same.
  await act(async () => replace('HomeScreen'))
  await wait(0)
  expect(getCurrentRouteName()).toBe('AppUsageScreen')
  expect(await storage.get(STORAGES.STORAGE_FIRST_TIME_LOAD_TNC)).toBeNull()
  await change(changeAppUsage(true))
})

test.each([
  ['the terms of use', 'AppUsageScreen'],
  ['the onboarding', 'Onboarding'],
] as const)('a new user stays on %s when a link leads home, and returns there from a login', async (_, page) => {
  setLinking(linking)
  await change(changeAppUsage(false))
  await act(async () => startOver(page))
  const left = navigationRef.getCurrentRoute()
  await act(async () => navigateWithDeepLink({ path: 'tallyra://swa/HomeScreen' }))
  expect(navigationRef.getCurrentRoute()).toBe(left)
  await act(async () => navigateWithDeepLink({ path: 'tallyra://zolva/login/ZolvaHome' }))
  expect(getCurrentRouteName()).toBe('ZolvaLogin')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe(page)
  await change(changeAppUsage(true))
})

test('a modal closes when a popup opens above its screen, and returns after that', async () => {
  const isThere = () => !!document.querySelector('[aria-label=Gate]')
  await act(async () => navigate('PopUp', { children: () => <ModalWindow label="Gate">{null}</ModalWindow> }))
  expect(isThere()).toBe(true)
  await act(async () => navigate('AlertPopUp', { message: 'No network' }))
  expect(isThere()).toBe(false)
  await wait(0)
  await act(async () => goBack())
  expect(isThere()).toBe(true)
})

describe('on a phone that several people share', () => {
  const PAGES = {
    application: ROUTES.Expense,
    resumption: ROUTES.VerifyInfoResumeApplication,
    offer: ROUTES.LoanOffer,
    branchLoan: ROUTES.LoanConfirmation,
    approval: ROUTES.ApprovalLoanInformation,
    documents: ROUTES.DocumentSubmissionUpload,
    documentLink: ROUTES.SubmissionUploadPage,
    invitation: ROUTES.MGMTermsAndConditions,
    access: ROUTES.PasskeyBindingPersonalInfo,
  } satisfies Record<keyof typeof FLOWS, RouteName>
  /** What the customer has in front when they log out. */
  const WAYS: Record<string, () => void> = {
    'on the page itself': () => {},
    'in the account area that a link has opened': () =>
      navigateWithDeepLink({ path: 'tallyra://zolva/login/RevolvingLoanDetails' }),
    'in the account area over it': () => navigate('Zolva'),
    'at Contact Us': () => navigate('ContactUs'),
  }
  const flows = Object.keys(PAGES) as (keyof typeof PAGES)[]
  const cases = flows.flatMap(flow => Object.keys(WAYS).map(way => [flow, way] as const))

  const logIn = (customerId: string) =>
    change(
      setZolvaLoginSuccess({ authenticated: true, jwt: '', username: customerId }),
      getZolvaUserInfoSuccess({ customerId, accountDetails: [] } as unknown as ZolvaUserInfo),
    )
  /** Starts a flow, and types something into its forms. */
  async function begin(flow: keyof typeof PAGES) {
    await act(async () => beginApplication())
    await open(PAGES[flow])
    await act(async () => formsOf(flow).forEach(id => type(id)))
  }
  const formsOf = (flow: keyof typeof PAGES): readonly FormId[] => (FLOWS[flow] as Flow).forms ?? []
  const type = (id: FormId) =>
    formStore.dispatch({ type: UPDATE_VALUES, payload: { id, data: { typed: id } } } as never)
  const isOpen = (flow: keyof typeof PAGES) =>
    JSON.stringify(navigationRef.getRootState()).includes(`"name":"${PAGES[flow]}"`)
  const isTyped = (flow: keyof typeof PAGES) =>
    formsOf(flow).some(id => JSON.stringify(formStore.getState()[id]).includes('typed'))

  beforeEach(() => act(async () => startOver('HomeScreen')))
  afterEach(() => act(async () => endSession()))

  test.each(cases)('a flow that a customer has started (%s) ends with their logout, %s', async (flow, way) => {
    await logIn('A123456-3')
    await begin(flow)
    await act(async () => WAYS[way]?.())
    await act(async () => endSession())
    await logIn('C765432-2')
    expect([isOpen(flow), isTyped(flow)]).toEqual([false, false])
  })

  test.each(cases)(
    'a flow that a visitor has started (%s) continues after another person has logged in and out, %s',
    async (flow, way) => {
      await begin(flow)
      await act(async () => WAYS[way]?.())
      await logIn('A123456-3')
      expect(isApplicantLoggedInSelector(store.getState())).toBe(false)
      await act(async () => endSession())
      expect([isOpen(flow), isTyped(flow)]).toEqual([true, formsOf(flow).length > 0])
    },
  )

  test('the referral code of a friend survives a logout only if a visitor applies', async () => {
    for (const holder of [undefined, 'A123456-3']) {
      if (holder) await logIn(holder)
      await change(setFriendCode('FRIEND2'), setFromDeepLink(true))
      await begin('application')
      if (!holder) await logIn('C765432-2')
      await change(setReferralCode({ referralCode: 'OWN' }))
      await act(async () => endSession())
      const friend = holder ? {} : { friendCode: 'FRIEND2', fromDeepLink: true }
      expect(store.getState().mgm).toEqual({ ...mgmState, ...friend })
    }
  })

  const openLink = (path: string) => navigateWithDeepLink({ path: `tallyra://swa/${path}` })
  const DOORS: [name: string, flow: keyof typeof PAGES, enter: () => void][] = [
    ['the menu', 'documents', () => navigate('DocumentSubmission')],
    ['the menu', 'branchLoan', () => navigate('LoanConfirmation', { screen: 'SearchOldLoanRecord' })],
    ['a push message', 'approval', () => void handleNotiRoute('ApprovalLoan')],
    ['a link', 'approval', () => openLink('ApprovalLoan/51000000001')],
    ['a link', 'offer', () => openLink('LoanOffer/LoginLoanOffer')],
    ['a link', 'resumption', () => openLink('VerifyInfoResumeApplication')],
  ]

  test.each(DOORS)('opening a flow by %s clears what another person has left in it (%s)', async (_, flow, enter) => {
    await begin(flow)
    // A screen may also store typed text itself.
    const left = navigationRef.getCurrentRoute()?.key
    await open('SubmissionLandingPage')
    await logIn('A123456-3')
    await act(async () => enter())
    expect(isTyped(flow)).toBe(false)
    expect(JSON.stringify(navigationRef.getRootState())).not.toContain(left)
    await act(async () => formsOf(flow).forEach(id => type(id)))
    // The screen that was above it stays open.
    await act(async () => goBack())
    expect(getCurrentRouteName()).toBe('SubmissionLandingPage')
    await act(async () => enter())
    await act(async () => formsOf(flow).forEach(id => type(id)))
    await act(async () => endSession())
    expect(isTyped(flow)).toBe(false)
  })

  test('replacing a screen with a flow clears what another person has left in that flow', async () => {
    await begin('offer')
    await open('LoanConfirmation')
    await act(async () => replace('LoanOffer'))
    expect([getCurrentRouteName(), isTyped('offer')]).toEqual(['LoanOffer', false])
    await act(async () => goBack())
    expect(getCurrentRouteName()).toBe('HomeScreen')
  })

  test('a link to another approval keeps the typed data if the flow is still in front', async () => {
    await act(async () => openLink('ApprovalLoan/51000000001'))
    await act(async () => formsOf('approval').forEach(id => type(id)))
    await act(async () => openLink('ApprovalLoan/51000000002'))
    expect(isTyped('approval')).toBe(true)
  })

  test('the data of an application to resume survives a logout only if a visitor applies', async () => {
    const staged = `${RESUME_TEMP_PREFIX}${HKID_FORM}`
    const isStaged = () => staged in formStore.getState()
    for (const holder of [undefined, 'A123456-3']) {
      if (holder) await logIn(holder)
      await begin('application')
      await act(async () => type(staged as FormId))
      if (!holder) await logIn('C765432-2')
      await act(async () => endSession())
      expect(isStaged()).toBe(!holder)
    }
  })

  test.each([
    ['LoanApplThankYou', FLOWS.application],
    ['DocumentSubmissionSuccessful', FLOWS.documents],
    ['ContactUs', undefined],
  ] as const)('%s belongs to its own flow', async (page, flow) => {
    await begin('application')
    await open(page)
    expect(getFlowOfRoute(navigationRef.getCurrentRoute()?.key ?? '')).toBe(flow)
  })

  test('a repeated identity check survives a logout only if a visitor has started it', async () => {
    for (const holder of [undefined, 'A123456-3']) {
      if (holder) await logIn(holder)
      await act(async () => restartIdentityCheck({ referenceNo: 'SWA1', token: 'token' }))
      await open('HKIDInfo')
      if (!holder) await logIn('C765432-2')
      await act(async () => endSession())
      expect(getCurrentRouteName()).toBe(holder ? 'HomeScreen' : 'HKIDInfo')
      expect(isCurrentRetakeIdvFlow(store.getState())).toBe(!holder)
    }
  })

  test('an application that waits for the login of its customer ends if another customer logs in', async () => {
    await begin('application')
    await change(setAccountHolder('A123456-3'))
    await act(async () => endFlowsAtLogin('A123456-3'))
    expect(isTyped('application')).toBe(true)
    await logIn('C765432-2')
    await act(async () => endFlowsAtLogin('C765432-2'))
    expect([isOpen('application'), isTyped('application')]).toEqual([false, false])
    expect(isApplicantLoggedInSelector(store.getState())).toBe(true)
  })

  test('a login closes the screens that gave access to an account', async () => {
    await open('DeviceBindingUnbind')
    await act(async () => endFlowsAtLogin('A123456-3'))
    expect(getCurrentRouteName()).toBe('HomeScreen')
  })

  test.each<[string, RouteName, () => void]>([
    ['the menu', 'ZolvaLogin', () => navigate('Zolva', { screen: 'ZolvaLogin' })],
    // The landing screen leads on to the registration.
    ['a push message', 'ZolvaLanding', () => void handleNotiRoute('ZolvaRegistration')],
  ])(
    'opening the login by %s closes a form that another visitor has left in the account area',
    async (_, page, come) => {
      await act(async () => navigate('Zolva', { screen: 'ZolvaLogin' }))
      await open('ForgotPassword')
      const left = navigationRef.getCurrentRoute()?.key
      await open('ContactUs')
      await act(async () => goBack())
      expect(navigationRef.getCurrentRoute()?.key).toBe(left)
      await open('ContactUs')
      await act(async () => come())
      expect(getCurrentRouteName()).toBe(page)
      expect(JSON.stringify(navigationRef.getRootState())).not.toContain(left)
      await change(setPromptNotiRoute(undefined))
    },
  )

  test('the screen to unbind a device opens anew for each refused login', async () => {
    await open('Zolva')
    await open('DeviceBindingUnbind')
    const first = navigationRef.getCurrentRoute()?.key
    await act(async () => navigate('Zolva', { screen: 'ZolvaLogin' }))
    expect(getCurrentRouteName()).toBe('ZolvaLogin')
    await open('DeviceBindingUnbind')
    expect(navigationRef.getCurrentRoute()?.key).not.toBe(first)
    const page = { usage: 'DEVICE_UNBINDING', whenOtpVerified: jest.fn(), progresses: {} } as const
    await act(async () => replaceIfOpen('DeviceBindingUnbind', 'GenericOtp', page))
    expect(getCurrentRouteName()).toBe('GenericOtp')
  })

  test.each([
    ['SWA', true],
    ['DEVICE_UNBINDING', false],
  ] as const)(
    'the screen for a one-time password (%s) closes with the flow that has requested it',
    async (usage, stays) => {
      const waitForCode = () =>
        act(async () => navigate('GenericOtp', { usage, whenOtpVerified: jest.fn(), progresses: {} }))
      await waitForCode()
      await act(async () => endFlowsAtLogin('A123456-3'))
      expect(getCurrentRouteName()).toBe(stays ? 'GenericOtp' : 'HomeScreen')
      await act(async () => startOver('HomeScreen'))
      await logIn('A123456-3')
      await waitForCode()
      await act(async () => endSession())
      expect(getCurrentRouteName()).toBe('HomeScreen')
    },
  )

  test.each<[string, RouteName, () => void]>([
    [
      'resuming an application',
      'SummaryInfoResumeApplication',
      () => closeApplicationScreens('SummaryInfoResumeApplication'),
    ],
    ['repeating an identity check', 'TnC', () => restartIdentityCheck({ referenceNo: 'SWA1', token: 'token' })],
  ])('%s closes the steps of the previous application', async (_, page, goOn) => {
    await begin('application')
    await open('LoanOffer')
    await open('Residential')
    const left = navigationRef.getCurrentRoute()?.key
    await open(page)
    await act(async () => goOn())
    expect([isOpen('application'), isOpen('offer'), getCurrentRouteName()]).toEqual([false, true, page])
    await open('Residential')
    expect(navigationRef.getCurrentRoute()?.key).not.toBe(left)
  })

  test('a new application from a new home screen closes the steps of the previous one', async () => {
    await begin('application')
    const left = navigationRef.getCurrentRoute()?.key
    await open('OnboardingTutorial')
    // The last page of the onboarding does the same.
    await act(async () => replace('HomeScreen'))
    await act(async () => beginApplication())
    await open(PAGES.application)
    expect(navigationRef.getCurrentRoute()?.key).not.toBe(left)
    await act(async () => goBack())
    expect(getCurrentRouteName()).toBe('HomeScreen')
  })

  test('no two flows share a form, because they may belong to two people', () => {
    const ids = flows.flatMap(formsOf)
    expect(ids).toEqual([...new Set(ids)])
  })

  test('every screen of the application belongs to its flow', () => {
    const own: readonly string[] = [...FLOWS.resumption.screens, ...FLOWS.application.screens]
    expect(applicationScreens.map(({ name }) => name).filter(name => !own.includes(name))).toEqual([])
  })

  test('every screen for offers and documents belongs to a flow', () => {
    const ofFlows = Object.values<Flow>(FLOWS).flatMap(({ screens }) => screens)
    const names = [...offerScreens, ...documentScreens].map(({ name }) => name)
    expect(names.filter(name => !ofFlows.includes(name))).toEqual([ROUTES.ContactUs])
  })
})
