import { setZolvaLoginSuccess } from '@/account/zolvaSlice'
import { promptBiometry } from '@/core/appSlice'
import { runWorkflows, store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { credentials } from '@/platform/credentials'
import { phone } from '@/platform/pretendedPhone'
import { storage } from '@/platform/storage'
import { forgetUnwritten } from '@/platform/testing/phoneModules'
import { promptBiometryAction } from './biometricLogin'
import { keepLogin } from './biometry'

function* logIn(username: string) {
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: username, username }))
  try {
    yield* keepLogin(username, 'a-password')
  } catch {
    // Whoever logs in hears nothing of it.
  }
}

/** Gives the name of the customer whose account a finger opens after the next start. */
async function switchOn() {
  phone.answer('owner', 'accepted')
  await runWorkflows(promptBiometryAction, promptBiometry()).toPromise()
  forgetUnwritten()
  return (await storage.get(STORAGES.BIOMETRIC_LOGIN)) && (await credentials.get())?.username
}

test('no finger opens the account of the last customer when the phone had no room for the login of the next', async () => {
  await runWorkflows(logIn, 'chan').toPromise()
  phone.set({ isFull: true })
  await runWorkflows(logIn, 'wong').toPromise()
  phone.set({ isFull: false })
  expect(await switchOn()).toBeNull()

  await runWorkflows(logIn, 'wong').toPromise()
  expect(await switchOn()).toBe('wong')
})
