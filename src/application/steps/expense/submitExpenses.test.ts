import { getZolvaUserInfoSuccess, setZolvaLoginSuccess, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { updateIdvToBackend, updateLoanToBackend } from '@/application/idvSlice'
import { resumeApplicationSaga } from '@/application/resume/resumeApplicationSaga'
import { mockNavigationRef } from '@/core/content/testing/mockNavigationRef'
import { getCallsTo, eventually, gateway, changeAnswers } from '@/core/content/testing/gatewaySetup'
import { navigationRef } from '@/core/navigation'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import { runRootSaga, store } from '@/core/store'
import { beginApplication } from '@/shared/flow/beginApplication'
import { endFlowsOfCustomer } from '@/shared/flow/flows'
import { submitExpenses } from './submitExpenses'

const showPage = (name: string) =>
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes: [{ name, key: name }] } as never)

beforeAll(() => void runRootSaga(resumeApplicationSaga))

test.each([
  ['is still logged in', [updateLoanToBackend.type]],
  ['has logged out meanwhile', []],
])('the expenses of a customer who %s are saved by %j', async (way, saved) => {
  const { alerts } = mockNavigationRef()
  showPage('Expense')
  gateway.lender.sessions.set('token', { token: 'token', customerId: 'A123456-3' })
  store.dispatch(getZolvaUserInfoSuccess({ customerId: 'A123456-3' } as ZolvaUserInfo))
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'token' }))
  beginApplication()

  const answer = changeAnswers({ held: true }, 'api/v2/application/updateResumeApplicationStatus')
  const dispatch = jest.spyOn(store, 'dispatch').mockClear()
  const submission = submitExpenses({ essentialLiving: 8000 })
  await eventually(() => expect(getCallsTo('updateResumeApplicationStatus')).toHaveLength(1))
  if (way !== 'is still logged in') {
    endFlowsOfCustomer('A123456-3')
    store.dispatch(setZolvaLogoutSuccess())
    showPage('HomeScreen')
  }
  answer()
  await submission
  const saves: string[] = [updateIdvToBackend.type, updateLoanToBackend.type]
  expect(dispatch.mock.calls.map(([{ type }]) => type).filter(type => saves.includes(type))).toEqual(saved)
  expect(alerts).toEqual([])
})
