import { configureStore } from '@reduxjs/toolkit'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import {
  getZolvaUserInfoSuccess,
  resetZolvaLogout,
  setActiveAccounts,
  setHasAccount,
  setPosition,
  setZolvaLoginSuccess,
  setZolvaLogoutSuccess,
  usernameSelector,
  userInfoSelector,
  zolvaSlice,
  zolvaState,
  zolvaUpdateEyeAmountShowSuccess,
} from './zolvaSlice'

const userInfo: ZolvaUserInfo = {
  username: 'siuming',
  surnameEn: 'CHAN',
  surnameCn: '陳',
  givenNameEn: 'SIU MING',
  givenNameChi: '小明',
  sex: 'M',
  email: 'siuming@example.com',
  mobile: '60000001',
  customerId: 'A123456-3',
  greetingStr: '早晨',
  greetingStrEn: 'Good morning',
  eStatement: 'E',
  passwordExpired: false,
  accountDetails: [{ account: '10980000001', accountStatus: 'NORMAL' }],
  installmentAccountDetails: [],
}

function loggedIn() {
  const store = configureStore({ reducer: { zolva: zolvaSlice.reducer } })
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'token', username: 'siuming', expiryTime: 1 }))
  store.dispatch(getZolvaUserInfoSuccess(userInfo))
  store.dispatch(setActiveAccounts(userInfo.accountDetails))
  store.dispatch(setHasAccount(true))
  store.dispatch(setPosition({ name: 'showTutorial', data: true }))
  store.dispatch(zolvaUpdateEyeAmountShowSuccess(true))
  return store
}

test("a logout clears the session but keeps the customer's name, and a switch of account clears that too", () => {
  const store = loggedIn()

  store.dispatch(setZolvaLogoutSuccess())
  const greeted = userInfoSelector(store.getState())
  expect(greeted).toMatchObject({ surnameEn: 'CHAN', givenNameEn: 'SIU MING', customerId: '', accountDetails: [] })
  expect(store.getState().zolva).toEqual({
    ...zolvaState,
    eyeAmountShow: true,
    userInfo: greeted,
    username: 'siuming',
  })

  store.dispatch(resetZolvaLogout())
  expect(store.getState().zolva).toEqual({ ...zolvaState, eyeAmountShow: true })
})

test("the last customer's name is cleared when another customer logs in, even if the accounts can't be loaded", () => {
  const store = loggedIn()
  store.dispatch(setZolvaLogoutSuccess())
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'next', username: 'kaho' }))
  store.dispatch(setZolvaLogoutSuccess())
  expect(store.getState().zolva).toMatchObject({ username: 'kaho', userInfo: null })
})

test('the user name stays when a session is renewed with only a token', () => {
  const store = loggedIn()
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'token' }))
  expect(usernameSelector(store.getState())).toBe('siuming')
})
