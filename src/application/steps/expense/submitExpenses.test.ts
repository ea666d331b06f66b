import { getZolvaUserInfoSuccess, setZolvaLoginSuccess, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { updateIdvToBackend, updateLoanToBackend } from '@/application/idvSlice'
import { resumeApplicationSaga } from '@/application/resume/resumeApplicationSaga'
import { watchScreens } from '@/core/content/testing/openAlerts'
import { callsTo, eventually, gateway, turn } from '@/core/content/testing/phoneWithGateway'
import { navigationRef } from '@/core/navigation'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import { runRootSaga, store } from '@/core/store'
import { beginApplication } from '@/shared/flow/beginApplication'
import { endFlowsOf } from '@/shared/flow/flows'
import { submitExpenses } from './submitExpenses'

const showPage = (name: string) =>
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes: [{ name, key: name }] } as never)

beforeAll(() => void runRootSaga(resumeApplicationSaga))

test.each([
  ['is still logged in', [updateLoanToBackend.type]],
  ['has logged out meanwhile', []],
])('the expenses of a customer who %s are saved by %j', async (way, saved) => {
  const { alerts } = watchScreens()
  showPage('Expense')
  gateway.lender.sessions.set('token', { token: 'token', customerId: 'A123456-3' })
  store.dispatch(getZolvaUserInfoSuccess({ customerId: 'A123456-3' } as ZolvaUserInfo))
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'token' }))
  beginApplication()

  const answer = turn({ held: true }, 'api/v2/application/updateResumeApplicationStatus')
  const dispatch = jest.spyOn(store, 'dispatch').mockClear()
  const submission = submitExpenses({ essentialLiving: 8000 })
  await eventually(() => expect(callsTo('updateResumeApplicationStatus')).toHaveLength(1))
  if (way !== 'is still logged in') {
    endFlowsOf('A123456-3')
    store.dispatch(setZolvaLogoutSuccess())
    showPage('HomeScreen')
  }
  answer()
  await submission
  const saves: string[] = [updateIdvToBackend.type, updateLoanToBackend.type]
  expect(dispatch.mock.calls.map(([{ type }]) => type).filter(type => saves.includes(type))).toEqual(saved)
  expect(alerts).toEqual([])
})
