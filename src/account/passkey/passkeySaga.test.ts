import { gateway, turn } from '@/core/content/testing/phoneWithGateway'
import { runWorkflows, store } from '@/core/store'
import { storage } from '@/platform/storage'
import { passkeyConfigInitSaga } from './passkeySaga'
import { PASSKEY_STORAGE_KEY, passkeyConfigInit } from './passkeySlice'

const start = (answers: object = {}) => runWorkflows(passkeyConfigInitSaga, passkeyConfigInit(answers)).toPromise()

test.each([
  ['on', [{ key: 'ENABLE_PASSKEY', enabled: true }], true],
  ['off', [{ key: 'ENABLE_PASSKEY', enabled: false }], false],
  ['unknown', [{ key: 'ANOTHER', enabled: true }], false],
])('the switch of the lender is %s', async (_name, PASS_KEY, enabled) => {
  gateway.lender.change({ sysconfig: { PASS_KEY } })
  await storage.set(PASSKEY_STORAGE_KEY, 'true')
  await start()
  expect(store.getState().passkey).toMatchObject({ remoteConfig: { enabled }, registeredInDevice: true })
})

test('whoever waits is answered once', async () => {
  const [whenSuccess, whenFailed] = [jest.fn(), jest.fn()]
  await start({ whenSuccess, whenFailed })
  expect([whenSuccess, whenFailed].map(answer => answer.mock.calls.length)).toEqual([1, 0])
  turn({ status: 500 }, 'api/common/sysconfig/PASS_KEY')
  await start({ whenSuccess, whenFailed })
  expect([whenSuccess, whenFailed].map(answer => answer.mock.calls.length)).toEqual([1, 1])
})
