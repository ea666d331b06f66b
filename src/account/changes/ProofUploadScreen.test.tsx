/** @jest-environment jsdom */
import { NavigationContainer } from '@react-navigation/native'
import type { PayloadAction } from '@reduxjs/toolkit'
import { act } from 'react'
import { AppRegistry } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { AutoPayDocsUploadSuc } from '@/account/autoPay/AutoPayDocsUploadSuc'
import { CompanyInfoSubmit } from '@/account/employer/CompanyInfoSubmit'
import { CompanySubmitSuc } from '@/account/employer/CompanySubmitSuc'
import { ResidentialSubmit } from '@/account/residence/ResidentialSubmit'
import { ResidentialSubmitSuc } from '@/account/residence/ResidentialSubmitSuc'
import { FundTransferConfirmation } from '@/account/transfer/FundTransferConfirmation'
import {
  bankAccountInformation,
  getCompanySubmitSuccess,
  getResidentialSubmitSuccess,
  getZolvaAutoPaySuccess,
  setECompany,
  setZolvaResidentialInfo,
} from '@/account/zolvaSlice'
import { getCurrentRouteName, goBack, navigate, navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import type { RouteName } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { ScreenStack } from '@/ui/stack/ScreenStack'
import type { ChangeRequest } from './changeRequest'
import { showFormResult } from './showFormResult'

// Animations need a canvas, and these tests upload no files.
jest.mock('@/ui/Lottie', () => ({ Lottie: () => null }))
jest.mock('@/shared/uploads/UploadSection', () => ({ UploadSection: () => null }))
jest.mock('@/forms/kit/FormFooter', () => ({
  FormFooter: ({ onPress }: { onPress: () => void }) => <button id="send" onClick={onPress} />,
}))
Object.assign(globalThis, {
  IS_REACT_ACT_ENVIRONMENT: true,
  ResizeObserver: class {
    observe() {}
    unobserve() {}
    disconnect() {}
  },
})

const Other = () => null
const screens = [
  { name: 'ZolvaHome', getComponent: () => Other },
  { name: 'ZolvaResidential', getComponent: () => Other },
  { name: 'ResidentialSubmit', getComponent: () => ResidentialSubmit },
  { name: 'ResidentialSubmitSuc', getComponent: () => ResidentialSubmitSuc },
  { name: 'CompanyInfo', getComponent: () => Other },
  { name: 'CompanySubmit', getComponent: () => CompanyInfoSubmit },
  { name: 'CompanySubmitSuc', getComponent: () => CompanySubmitSuc },
  { name: 'ZolvaUploadBankProofSuc', getComponent: () => AutoPayDocsUploadSuc },
  { name: 'FundTransfer', getComponent: () => Other },
  { name: 'PopUp', getComponent: () => FundTransferConfirmation },
  { name: 'FundTransferSuccessful', getComponent: () => Other },
  { name: 'ContactUs', getComponent: () => Other },
] as const
const screen = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, bottom: 0, left: 0, right: 0 } }

const App = () => (
  <Provider store={store}>
    <SafeAreaProvider initialMetrics={screen}>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack screens={screens} />
      </NavigationContainer>
    </SafeAreaProvider>
  </Provider>
)

beforeEach(() => void jest.spyOn(toast, 'show').mockClear())
beforeAll(async () => {
  AppRegistry.registerComponent('Test', () => App)
  await act(async () => AppRegistry.runApplication('Test', { rootTag: document.body }))
})

/** Opens the form's last screen and submits it. Returns a function that simulates the lender's good answer. */
async function send(form: RouteName, page: RouteName) {
  for (const name of ['ZolvaHome', form, page] as const) await act(async () => navigate(name))
  const dispatch = jest.spyOn(store, 'dispatch')
  await act(async () => document.getElementById('send')?.click())
  const { payload } = dispatch.mock.calls.at(-1)![0] as PayloadAction<ChangeRequest<object>>
  return () => act(async () => payload.successCallback?.())
}

test.each([
  ['ZolvaResidential', 'ResidentialSubmit', setZolvaResidentialInfo({ floor: '3' })],
  ['CompanyInfo', 'CompanySubmit', setECompany({ employmentStatus: 'retired' })],
] as const)(
  "opens the result of %s, even if the store's record of the request changes while it is sent",
  async (form, page, ask) => {
    store.dispatch(ask)
    const succeed = await send(form, page)
    await act(async () => store.dispatch({ ...ask, payload: { ...ask.payload, sentAt: 1 } }))
    await succeed()
    expect(getCurrentRouteName()).toBe(`${page}Suc`)
    expect(toast.show).not.toHaveBeenCalled()
  },
)

test('shows a toast if another screen is in front by then, and Back leads to the result', async () => {
  store.dispatch(setZolvaResidentialInfo({ floor: '3' }))
  const succeed = await send('ZolvaResidential', 'ResidentialSubmit')
  await act(async () => navigate('ContactUs'))
  await succeed()
  expect(getCurrentRouteName()).toBe('ContactUs')
  expect(toast.show).toHaveBeenCalledTimes(1)
  await act(async () => goBack())
  expect(getCurrentRouteName()).toBe('ResidentialSubmitSuc')
})

const bank = {
  bankCode: '999',
  bankName: 'Bank',
  hkId: { idNum: '', checksum: '' },
  englishName: '',
  otherBankName: '',
}

test.each([
  [
    'ResidentialSubmitSuc',
    (mark: string) => [
      setZolvaResidentialInfo({ blockOrTower: mark, residenceType: 'rented' }),
      getResidentialSubmitSuccess({ referenceNumber: `SR-${mark}` }),
    ],
    '租賃',
  ],
  [
    'CompanySubmitSuc',
    (mark: string) => [
      setECompany({ employmentStatus: 'retired', companyName: mark }),
      getCompanySubmitSuccess({ referenceNumber: `SR-${mark}` }),
    ],
    '退休',
  ],
  [
    'ZolvaUploadBankProofSuc',
    (mark: string) => [
      bankAccountInformation({ ...bank, loanAccountNo: mark, bankAccount: mark }),
      getZolvaAutoPaySuccess({ referenceNumber: `SR-${mark}` }),
    ],
    '參考編號',
  ],
] as const)('%s keeps showing its own request when the customer enters another one', async (page, ask, chinese) => {
  const change = (mark: string) => act(async () => ask(mark).forEach(store.dispatch))
  const speak = (language: 'en' | 'tc') => act(async () => i18n.changeLanguage(language))
  const read = () => document.body.textContent
  await speak('en')
  await change('one')
  for (const name of ['ZolvaHome', page] as const) await act(async () => navigate(name))
  const told = read()
  expect(told).toContain('SR-one')
  await change('two')
  expect(read()).toBe(told)
  await speak('tc')
  expect(read()).toContain('SR-one')
  expect(read()).toContain(chinese)
})

test("doesn't try to close a confirmation popup that the result has replaced", async () => {
  const error = jest.spyOn(console, 'error')
  for (const name of ['FundTransfer', 'PopUp'] as const) await act(async () => navigate(name))
  await act(async () => showFormResult('FundTransfer', 'FundTransferSuccessful'))
  expect(getCurrentRouteName()).toBe('FundTransferSuccessful')
  expect(error).not.toHaveBeenCalled()
})
