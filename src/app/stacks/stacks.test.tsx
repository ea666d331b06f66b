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
import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { setAccountHolder } from '@/application/customer/customerSlice'
import { setRetakeIdvSecret } from '@/application/idvSlice'
import { startAnew } from '@/application/resume/startAnew'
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
import { phone } from '@/platform/pretendedPhone'
import { storage } from '@/platform/storage'
import { mgmState, setFriendCode, setFromDeepLink, setReferralCode } from '@/core/mgmSlice'
import type { HeaderParams } from '@/ui/frame/Header'
import { beginApplication, beginIdentityCheckAnew } from '@/shared/flow/beginApplication'
import { askStaff } from '@/shared/flow/askStaff'
import { startOver } from '@/shared/flow/flowReset'
import { closeOldSteps, flowOf, FLOWS, leaveFlowsTo, type Flow } from '@/shared/flow/flows'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { openAccountDetails } from '@/ui/html/openHtmlLink'
import { ModalWindow } from '@/ui/popups/ModalWindow'
import { SwaStackNavigator } from './SwaStack'
import { ZolvaStackNavigator } from './ZolvaStack'

// What a screen shows and asks for is none of the stacks' business.
jest.mock('@/ui/stack/onDemand', () => ({ onDemand: () => () => () => null }))
// The player of animations needs a canvas.
jest.mock('@/ui/Lottie', () => ({ Lottie: () => null }))
// A browser has no such bar.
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
  // Parameters carry functions, which is why the navigation state is never kept.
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
/** The buttons of the popup that lies on top. */
const BUTTONS = { primary: 'button__touchable', secondary: 'button__touchableForTextButton' }
async function press(button: keyof typeof BUTTONS) {
  // Nobody answers before they have read.
  await act(() => jest.advanceTimersByTimeAsync(1000))
  const all = document.querySelectorAll<HTMLElement>(`[data-testid=${BUTTONS[button]}]`)
  // One that was closed may still slide away.
  await act(async () => [...all].findLast(one => !one.closest('[aria-hidden=true]'))?.click())
}
/** The phone lies on the table, and is asleep for most of the time. */
const wait = (minutes: number) =>
  act(async () => {
    jest.setSystemTime(Date.now() + minutes * 60_000)
    await jest.advanceTimersByTimeAsync(12_001)
  })

test('an application that nobody goes on with ends after half an hour and leaves nothing behind', async () => {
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

test('only a flow expires', async () => {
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
])('what a visitor has left beneath %s expires there too, and nothing else does', async (_, goOn) => {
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

test('a customer at rest in their account stays logged in, whatever they have begun themselves', async () => {
  await change(login, setHasAccount(true), getZolvaUserInfoSuccess({ customerId: 'A123456-3' } as ZolvaUserInfo))
  await act(async () => beginApplication())
  await open('LoanRequest')
  await open('Zolva')
  await open('ZolvaHome')
  await wait(31)
  expect([getCurrentRouteName(), store.getState().zolva.jwt]).toEqual(['ZolvaHome', 'token'])
})

test.each([
  ['stays there is logged out', () => {}, 'AlertPopUp', ''],
  ['has come back to rest in their account stays logged in', leave, 'ZolvaHome', 'token'],
])('whoever has left a transfer for a page of the menu and %s', async (_, goOn, page, jwt) => {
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
])("somebody else's application that was gone on with under a login expires beneath %s", async (_, end) => {
  await change(login, setHasAccount(true), getZolvaUserInfoSuccess({ customerId: 'A123456-3' } as ZolvaUserInfo))
  await act(async () => beginApplication())
  await open('VerifyInfoResumeApplication')
  // The lender has found whose it is.
  await change(setAccountHolder(null))
  await open('SummaryInfoResumeApplication')
  await open('Zolva')
  await open('ZolvaHome')
  await act(async () => end())
  await wait(31)
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  await press('primary')
})

test('an alert that greets a phone after hours of sleep does not keep the flow open', async () => {
  await open('LoanRequest')
  jest.setSystemTime(Date.now() + 3 * 60 * 60_000)
  await act(async () => navigate('AlertPopUp', { message: 'No network' }))
  await wait(0)
  await press('primary')
  expect(getCurrentRouteName()).toBe('HomeScreen')
})

test('the expiry waits for its answer, whatever comes between', async () => {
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
/** An alert whose buttons are the only way on. */
const tell = (message: string, primaryBtnOnClick: () => void, popUp: 'PopUp' | 'AlertPopUp' = 'AlertPopUp') =>
  act(async () => navigate(popUp, { message, primaryBtnTitle: 'OK', primaryBtnOnClick, showCloseIcon: false }))
const messageInFront = () => (navigationRef.getCurrentRoute()?.params as PopUpParams | undefined)?.message

test.each<['PopUp' | 'AlertPopUp', string, () => void]>([
  ['AlertPopUp', 'leads elsewhere', () => navigate('HomeScreen')],
  ['AlertPopUp', 'leads elsewhere in a moment', () => later(() => navigate('HomeScreen'))],
  ['AlertPopUp', 'opens a page in its own place', () => replace('HKIDInfo')],
  ['AlertPopUp', 'goes back to a page beneath', () => popTo('LoanRequest')],
  ['AlertPopUp', 'closes the page with it', () => [goBack, goBack].forEach(close => close())],
  ['AlertPopUp', 'closes in a moment', () => later(goBack)],
  ['PopUp', 'begins an application anew in a moment', () => void startAnew()],
])('an alert comes to the front, and is answered, after one over it (%s) that %s', async (popUp, _, leadOn) => {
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

test('what is said again with the same way on is read once, and what only looks the same each time', async () => {
  await open('LoanRequest')
  const ways = [jest.fn(goBack), jest.fn(goBack)] as const
  for (const way of [ways[0], ways[0], ways[1], ways[1]]) await act(async () => showTimeoutDialog({ onConfirm: way }))
  await press('primary')
  await press('primary')
  expect(ways.map(way => way.mock.calls.length)).toEqual([1, 1])
  expect(getCurrentRouteName()).toBe('LoanRequest')
})

test('a link that was on its way when the flow expired leads on, and nothing stays of that', async () => {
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

test('what gives way to a link does so once, though it takes a while to fade', async () => {
  const answer = jest.fn(goBack)
  await act(async () =>
    navigate('AlertPopUp', { primaryBtnOnClick: answer, showCloseIcon: false, answeredByLink: true }),
  )
  await act(async () => navigateWithDeepLink({ path: 'tallyra://swa/MGMProgram' }))
  await wait(0)
  expect(getCurrentRouteName()).toBe('MGMProgram')
  expect(answer).toHaveBeenCalledTimes(1)
})

test('a link waits for an alert that somebody has brought about, and is dropped when that overtakes it', async () => {
  await tell('Asked for', () => navigate('HomeScreen'))
  const after = jest.fn()
  await act(async () => navigateWithDeepLink({ path: 'tallyra://swa/MGMProgram', after }))
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  expect(after).not.toHaveBeenCalled()
  await press('primary')
})

test('a screen of the account that a message asks for opens after the login, also once a flow has expired', async () => {
  await open('LoanRequest')
  await wait(30)
  await act(async () => void handleNotiRoute('ZolvaTransaction'))
  await wait(0)
  // The landing page leads on to the login, and from there to the screen.
  expect(getCurrentRouteName()).toBe('ZolvaLanding')
  expect(store.getState().prompt.notiRoute).toBe('ZolvaTransaction')
  await change(setPromptNotiRoute(undefined))
})

test('over the bright home screen the letters of the bar stay dark, whatever popups come and go', async () => {
  const isDark = () => document.body.textContent.includes('dark-content')
  expect(isDark()).toBe(true)
  await act(async () => navigate('AlertPopUp', { message: 'No network' }))
  expect(isDark()).toBe(true)
  await open('ContactUs')
  expect(isDark()).toBe(false)
})

test('a lost connection is told while the app is in front, or as soon as it is', async () => {
  const phoneDoes = (event: () => void) => act(async () => event())
  await phoneDoes(() => phone.set({ online: false }))
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  await phoneDoes(() => phone.set({ online: true }))
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('HomeScreen')

  await phoneDoes(phone.leave)
  await phoneDoes(() => phone.set({ online: false }))
  expect(getCurrentRouteName()).toBe('HomeScreen')
  await phoneDoes(phone.comeBack)
  await wait(1)
  expect(getCurrentRouteName()).toBe('AlertPopUp')
  await phoneDoes(() => phone.set({ online: true }))
})

const offerStage = getCurrentStageSuccess({ currentStage: 'LOAN_OFFER_STAGE' })
const stage = () => store.getState().stl.loanStatus.currentStage

test.each([
  ['LoanOffer', undefined],
  ['ApprovalLoan', 'R1'],
] as const)('the next borrower finds nothing of an offer that expired (%s)', async (flow, left) => {
  await change(openStlApplication({ referenceNumber: 'R1' }))
  await open(flow)
  await open('PdfViewer')
  await wait(30)
  await press('primary')
  expect(store.getState().stl.stlApplication.referenceNumber).toBe(left)
})

test.each([
  ['no application was sent from this device', () => Promise.resolve(null), undefined],
  ['its record cannot be read', () => Promise.reject(new Error('locked')), undefined],
  ['one was sent from this device', () => Promise.resolve({ referenceNumber: 'R1' }), 'LOAN_OFFER_STAGE'],
])('leaving a link to verify once more when %s', async (_, read, left) => {
  jest.spyOn(applicationRecord, 'read').mockImplementation(read)
  await change(offerStage, setRetakeIdvSecret({ referenceNo: 'R1', token: 'secret' }), setIsRouteFromDeepLink(true))
  await open('HkidSelection')
  await leave()
  await press('secondary')
  expect(getCurrentRouteName()).toBe('HomeScreen')
  expect(stage()).toBe(left)
  expect(store.getState().mgm).toEqual(mgmState)
})

const login = setZolvaLoginSuccess({ authenticated: true, jwt: 'token' })

test.each([
  ['nobody is logged in', [], 'ZolvaLanding'],
  ['the accounts are still to come', [login], 'ZolvaLanding'],
  ['the account is not in effect', [login, setHasAccount(true), setAccountActive(false)], 'AccountActivation'],
  ['somebody is logged in', [login, setHasAccount(true)], 'ZolvaHomeLanding'],
])('the account area when %s', async (_, actions, page) => {
  await change(...actions)
  await open('Zolva')
  expect(getCurrentRouteName()).toBe(page)
})

test('a logout closes the pages of the account, also those that a visitor may open', async () => {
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
] as const)('whoever logs in finds no form of a visitor, and goes on reading (%s)', async (page, left) => {
  await open('Zolva')
  await open(page)
  await change(login, setHasAccount(true))
  expect(getCurrentRouteName()).toBe(left)
})

test.each(['MGMProgram', 'WebView', 'PdfViewer'] as const)(
  'whoever logs in from the login over a page that they have read (%s) comes to their account',
  async page => {
    await open('Zolva')
    await open(page)
    await act(async () => navigate('Zolva', { screen: 'ZolvaLogin' }))
    await change(login, setHasAccount(true))
    expect(getCurrentRouteName()).toBe('ZolvaHomeLanding')
  },
)

test('a new customer whose first login fails halfway reads why, and can try again', async () => {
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
] as const)('an expired session has ended before %s opens %s', async (button, page) => {
  await change(login, setHasAccount(true))
  await open('Zolva')
  await open('FundTransfer')
  await wait(30)
  await press(button)
  expect(store.getState().zolva.jwt).toBe('')
  expect(getCurrentRouteName()).toBe(page)
})

test('an account that is in use elsewhere and then expires can be left', async () => {
  await change(login, setHasAccount(true))
  await open('Zolva')
  await open('FundTransfer')
  await act(async () => navigate('AlertPopUp', { showCloseIcon: false, logout: true }))
  await wait(30)
  await press('primary')
  expect(getCurrentRouteName()).toBe('ZolvaLanding')
})

test('a message opens its screen in the account area that a link has opened, not in another', async () => {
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

test('a message opens its screen over the details of an account that another message has led to', async () => {
  await change(login, setHasAccount(true))
  await act(async () => openAccountDetails())
  await act(async () => void handleNotiRoute('ZolvaTransaction'))
  expect(getCurrentRouteName()).toBe('ZolvaTransaction')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('RevolvingLoanDetails')
})

test('a flow that begins in the account area lies on home, and its page alone knows whether its reader is still there', async () => {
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

test('a message that opens a page of the menu over a form leads back to the form', async () => {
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
  ['LoanRequest', 'the pages of the menu', 'ContactUs', 'ZolvaHome'],
  ['LoanRequest', 'its security', 'SecuritySetting', 'ZolvaHome'],
  ['LoanRequest', 'terms', 'PdfViewer', 'FundTransfer'],
  ['HomeScreen', 'terms', 'PdfViewer', 'FundTransfer'],
] as const)(
  'whoever left a %s, %s that a customer opens in an account from a link lead back to the account',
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

test('whoever logs in where a link has led finds the form that they left there still in front', async () => {
  setLinking(linking)
  await open('LoanRequest')
  await act(async () => navigateWithDeepLink({ path: 'tallyra://zolva/login/ZolvaHome' }))
  await change(login, setHasAccount(true))
  await open('Zolva')
  expect(getCurrentRouteName()).toBe('ZolvaHomeLanding')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('LoanRequest')
})

test('a page of the menu leads back to the form that a customer has open in the other account area', async () => {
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

test('a visitor who has looked into the account area comes back to their form through a page of the menu', async () => {
  setLinking(linking)
  await open('LoanRequest')
  await act(async () => navigateWithDeepLink({ path: 'tallyra://zolva/login/ZolvaHome' }))
  await leave()
  expect(getCurrentRouteName()).toBe('ZolvaLanding')
  await open('ContactUs')
  await leave()
  expect(getCurrentRouteName()).toBe('LoanRequest')
})

test('a visitor who has left nothing open comes back from a page of the menu to the account area', async () => {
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
  askStaff()
}

test.each<[string, () => void, RouteName]>([
  ['the staff', askAfterNoAnswer, 'ContactUs'],
  ['a message', () => void handleNotiRoute('ContactUs'), 'ContactUs'],
  ['a link', () => navigateWithDeepLink({ path: 'tallyra://swa/MGMProgram' }), 'MGMProgram'],
  ['a document', () => navigate('PdfViewer'), 'PdfViewer'],
])(
  '%s, looked at in the middle of a form, leads back to it, also when its page was open before',
  async (_, look, page) => {
    setLinking(linking)
    await open(page)
    await open('SubmissionUploadPage')
    await act(async () => look())
    expect(getCurrentRouteName()).toBe(page)
    await act(async () => goBack())
    expect(getCurrentRouteName()).toBe('SubmissionUploadPage')
  },
)

test('a transfer that somebody fills in waits beneath the account that a message opens', async () => {
  await change(login, setHasAccount(true))
  await open('Zolva')
  for (const screen of ['ZolvaHome', 'RevolvingLoanDetails', 'FundTransfer'] as const) await open(screen)
  await act(async () => void handleNotiRoute('RevolvingLoanDetails'))
  expect(getCurrentRouteName()).toBe('RevolvingLoanDetails')
  await open('FundTransfer')
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('RevolvingLoanDetails')
})

test('a form that was sent closes beneath what its sender reads since', async () => {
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

test('whoever only reads goes back to what is open already', async () => {
  await open('ContactUs')
  await open('AppInfoAndPolicy')
  await open('ContactUs')
  await leave()
  expect(getCurrentRouteName()).toBe('HomeScreen')
})

test('whoever leaves a form by a message leaves nothing in it', async () => {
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

test('a page that is still on its way in is waited for', async () => {
  let isHere = () => false
  await act(async () => {
    startOver('HomeScreen')
    isHere = trackCurrentScreen()
  })
  expect([getCurrentRouteName(), isHere()]).toEqual(['HomeScreen', true])
})

test('whoever is shown the tour before the terms of use has not accepted them', async () => {
  await act(async () => startOver('HomeScreen'))
  await change(changeAppUsage(false))
  await open('OnboardingTutorial')
  // As its last page does.
  await act(async () => replace('HomeScreen'))
  await wait(0)
  expect(getCurrentRouteName()).toBe('AppUsageScreen')
  expect(await storage.get(STORAGES.STORAGE_FIRST_TIME_LOAD_TNC)).toBeNull()
  await change(changeAppUsage(true))
})

test.each([
  ['reads the terms of use', 'AppUsageScreen'],
  ['has agreed to the terms of use', 'Onboarding'],
] as const)('a newcomer who %s goes on there when a slow link leads home, or has led to a login', async (_, page) => {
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

test('a window of a screen makes way for what opens over the screen, and comes back after it', async () => {
  const isThere = () => !!document.querySelector('[aria-label=Gate]')
  await act(async () => navigate('PopUp', { children: () => <ModalWindow label="Gate">{null}</ModalWindow> }))
  expect(isThere()).toBe(true)
  await act(async () => navigate('AlertPopUp', { message: 'No network' }))
  expect(isThere()).toBe(false)
  await wait(0)
  await act(async () => goBack())
  expect(isThere()).toBe(true)
})

describe('on a phone that several share', () => {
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
  /** What lies in front as they log out. */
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
  /** Somebody is half way through, and has typed a little. */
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

  test.each(cases)('what an account holder has open (%s) ends with their login, %s', async (flow, way) => {
    await logIn('A123456-3')
    await begin(flow)
    await act(async () => WAYS[way]?.())
    await act(async () => endSession())
    await logIn('C765432-2')
    expect([isOpen(flow), isTyped(flow)]).toEqual([false, false])
  })

  test.each(cases)('what a visitor has open (%s) goes on when somebody else logs in and out, %s', async (flow, way) => {
    await begin(flow)
    await act(async () => WAYS[way]?.())
    await logIn('A123456-3')
    expect(isAccountHolderSelector(store.getState())).toBe(false)
    await act(async () => endSession())
    expect([isOpen(flow), isTyped(flow)]).toEqual([true, formsOf(flow).length > 0])
  })

  test('the friend who brought a visitor stays with the application, and goes with an account holder', async () => {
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
    ['a message', 'approval', () => void handleNotiRoute('ApprovalLoan')],
    ['a link', 'approval', () => openLink('ApprovalLoan/51000000001')],
    ['a link', 'offer', () => openLink('LoanOffer/LoginLoanOffer')],
    ['a link', 'resumption', () => openLink('VerifyInfoResumeApplication')],
  ]

  test.each(DOORS)('by %s nobody comes into what somebody else has left open (%s)', async (_, flow, enter) => {
    await begin(flow)
    // A page may hold by itself what was typed.
    const left = navigationRef.getCurrentRoute()?.key
    await open('SubmissionLandingPage')
    await logIn('A123456-3')
    await act(async () => enter())
    expect(isTyped(flow)).toBe(false)
    expect(JSON.stringify(navigationRef.getRootState())).not.toContain(left)
    await act(async () => formsOf(flow).forEach(id => type(id)))
    // What lay over it goes on.
    await act(async () => goBack())
    expect(getCurrentRouteName()).toBe('SubmissionLandingPage')
    await act(async () => enter())
    await act(async () => formsOf(flow).forEach(id => type(id)))
    await act(async () => endSession())
    expect(isTyped(flow)).toBe(false)
  })

  test('a search that ends in a flow which somebody else has left open leads to no page of theirs', async () => {
    await begin('offer')
    await open('LoanConfirmation')
    await act(async () => replace('LoanOffer'))
    expect([getCurrentRouteName(), isTyped('offer')]).toEqual(['LoanOffer', false])
    await act(async () => goBack())
    expect(getCurrentRouteName()).toBe('HomeScreen')
  })

  test('a link to another letter keeps what was typed, as long as nobody else has come in between', async () => {
    await act(async () => openLink('ApprovalLoan/51000000001'))
    await act(async () => formsOf('approval').forEach(id => type(id)))
    await act(async () => openLink('ApprovalLoan/51000000002'))
    expect(isTyped('approval')).toBe(true)
  })

  test('an application that lies ready waits for its applicant, and goes with its account holder', async () => {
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
  ] as const)('%s ends no flow but its own', async (page, flow) => {
    await begin('application')
    await open(page)
    expect(flowOf(navigationRef.getCurrentRoute()?.key ?? '')).toBe(flow)
  })

  test('an identity check that is made once more goes on as its own, and with an account holder it goes', async () => {
    for (const holder of [undefined, 'A123456-3']) {
      if (holder) await logIn(holder)
      await act(async () => beginIdentityCheckAnew({ referenceNo: 'SWA1', token: 'token' }))
      await open('HKIDInfo')
      if (!holder) await logIn('C765432-2')
      await act(async () => endSession())
      expect(getCurrentRouteName()).toBe(holder ? 'HomeScreen' : 'HKIDInfo')
      expect(isCurrentRetakeIdvFlow(store.getState())).toBe(!holder)
    }
  })

  test('an application that waits for its account holder to log in is nobody else’s', async () => {
    await begin('application')
    await change(setAccountHolder('A123456-3'))
    await act(async () => leaveFlowsTo('A123456-3'))
    expect(isTyped('application')).toBe(true)
    await logIn('C765432-2')
    await act(async () => leaveFlowsTo('C765432-2'))
    expect([isOpen('application'), isTyped('application')]).toEqual([false, false])
    expect(isAccountHolderSelector(store.getState())).toBe(true)
  })

  test('an identity card that was typed to get into one account is gone when somebody gets into another', async () => {
    await open('DeviceBindingUnbind')
    await act(async () => leaveFlowsTo('A123456-3'))
    expect(getCurrentRouteName()).toBe('HomeScreen')
  })

  test.each<[string, RouteName, () => void]>([
    ['the menu', 'ZolvaLogin', () => navigate('Zolva', { screen: 'ZolvaLogin' })],
    // From there it leads on.
    ['a message', 'ZolvaLanding', () => void handleNotiRoute('ZolvaRegistration')],
  ])('whoever comes by %s to get into an account finds no form of somebody who has left it', async (_, page, come) => {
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
  })

  test('each refused login gets a page of its own to bind the phone', async () => {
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
  ] as const)('a code (%s) is waited for as long as the form would be whose place it took', async (usage, stays) => {
    const waitForCode = () =>
      act(async () => navigate('GenericOtp', { usage, whenOtpVerified: jest.fn(), progresses: {} }))
    await waitForCode()
    await act(async () => leaveFlowsTo('A123456-3'))
    expect(getCurrentRouteName()).toBe(stays ? 'GenericOtp' : 'HomeScreen')
    await act(async () => startOver('HomeScreen'))
    await logIn('A123456-3')
    await waitForCode()
    await act(async () => endSession())
    expect(getCurrentRouteName()).toBe('HomeScreen')
  })

  test.each<[string, RouteName, () => void]>([
    [
      'goes on with an application',
      'SummaryInfoResumeApplication',
      () => closeOldSteps('SummaryInfoResumeApplication'),
    ],
    ['shows once more who they are', 'TnC', () => beginIdentityCheckAnew({ referenceNo: 'SWA1', token: 'token' })],
  ])('whoever %s comes back into no step of somebody else’s', async (_, page, goOn) => {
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

  test('whoever begins an application on a home that has opened anew comes back into no step of somebody else’s', async () => {
    await begin('application')
    const left = navigationRef.getCurrentRoute()?.key
    await open('OnboardingTutorial')
    // As its last page does.
    await act(async () => replace('HomeScreen'))
    await act(async () => beginApplication())
    await open(PAGES.application)
    expect(navigationRef.getCurrentRoute()?.key).not.toBe(left)
    await act(async () => goBack())
    expect(getCurrentRouteName()).toBe('HomeScreen')
  })

  test('no two flows share a form: they may be of two people', () => {
    const ids = flows.flatMap(formsOf)
    expect(ids).toEqual([...new Set(ids)])
  })

  test('every page of the application belongs to it', () => {
    const own: readonly string[] = [...FLOWS.resumption.screens, ...FLOWS.application.screens]
    expect(applicationScreens.map(({ name }) => name).filter(name => !own.includes(name))).toEqual([])
  })

  test('every page of an offer, or for documents, belongs to a flow', () => {
    const ofFlows = Object.values<Flow>(FLOWS).flatMap(({ screens }) => screens)
    const names = [...offerScreens, ...documentScreens].map(({ name }) => name)
    expect(names.filter(name => !ofFlows.includes(name))).toEqual([ROUTES.ContactUs])
  })
})
