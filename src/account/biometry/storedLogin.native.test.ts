import { lastCustomer } from '@/account/session/lastCustomer'
import { handleAfterLoginSuccess } from '@/account/session/loginSaga'
import { handleLoginSuccess, setZolvaLoginSuccess } from '@/account/zolvaSlice'
import { promptBiometry } from '@/core/appSlice'
import { lender } from '@/core/gateway/testing/localGateway'
import { runRootSaga, store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { credentials } from '@/platform/credentials'
import { phone } from '@/platform/simulatedPhone'
import { storage } from '@/platform/storage'
import { loseUnwrittenSecrets } from '@/platform/testing/nativeModules'
import { openSession } from '../../../gateway/sessions'
import { promptBiometryAction } from './biometricLogin'
import { storeLogin } from './biometry'

function* logIn(username: string) {
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: username, username }))
  try {
    yield* storeLogin(username, 'a-password')
  } catch {
    // The login continues without an error message.
  }
}

/** Switches the biometric login on, and returns the user name that it uses after a restart of the app. */
async function switchOn() {
  phone.answer('owner', 'accepted')
  await runRootSaga(promptBiometryAction, promptBiometry()).toPromise()
  loseUnwrittenSecrets()
  return (await storage.get(STORAGES.BIOMETRIC_LOGIN)) && (await credentials.get())?.username
}

test("the biometric login never uses the last customer's login if full storage has rejected the next one", async () => {
  await runRootSaga(logIn, 'chan').toPromise()
  phone.set({ isStorageFull: true })
  await runRootSaga(logIn, 'wong').toPromise()
  phone.set({ isStorageFull: false })
  expect(await switchOn()).toBeNull()

  await runRootSaga(logIn, 'wong').toPromise()
  expect(await switchOn()).toBe('wong')
})

test('the last customer is not greeted any more if full storage has rejected the next one', async () => {
  async function enter(username: string) {
    const person = lender.people.find(({ login }) => login.username === username)!
    const responseData = { authenticated: true, jwt: openSession(lender, person, 'this phone') }
    const login = handleLoginSuccess({ loginPayload: { username, password: 'a-password' }, responseData })
    await runRootSaga(handleAfterLoginSuccess, login).toPromise()
    return (await lastCustomer.read())?.username
  }
  expect(await enter('active')).toBe('active')
  phone.set({ isStorageFull: true })
  expect(await enter('active')).toBe('active')
  expect(await enter('overdue')).not.toBe('active')
  phone.set({ isStorageFull: false })
})
