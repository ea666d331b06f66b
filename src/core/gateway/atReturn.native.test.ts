import { API_PATHS } from '@/core/tables/paths'
import { returnToApp, leaveApp } from '@/platform/testing/appState'
import { HttpService, networkChecking } from './httpService'
import './testing/localGateway'

test.each([
  ['asks the lender', async () => (await HttpService().post(API_PATHS.mobile.common.getOptions)).status === 200],
  ['needs a network', networkChecking],
  ['sends files', async () => (await HttpService().uploadFormData(API_PATHS.mobile.common.getOptions, {})).status > 0],
])('whoever %s as the phone wakes up gets on as soon as it finds its network', async (_name, ask) => {
  await leaveApp()
  await returnToApp()
  expect(await ask()).toBe(true)
})
