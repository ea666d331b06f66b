import { API_PATHS } from '@/core/tables/paths'
import { returnToApp, leaveApp } from '@/platform/testing/appState'
import { HttpService, networkChecking } from './httpService'
import './testing/localGateway'

test.each([
  ['a request', async () => (await HttpService().post(API_PATHS.mobile.common.getOptions)).status === 200],
  ['the check of the network', networkChecking],
  ['an upload', async () => (await HttpService().uploadFormData(API_PATHS.mobile.common.getOptions, {})).status > 0],
])('%s waits until the phone is online again after the return to the foreground', async (_name, send) => {
  await leaveApp()
  await returnToApp()
  expect(await send()).toBe(true)
})
