import { endSession } from '@/account/session/endSession'
import { getZolvaUserInfoSuccess, setZolvaLoginSuccess } from '@/account/zolvaSlice'
import { resumeApplicationSaga } from '@/application/resume/resumeApplicationSaga'
import { savingSaga } from '@/application/saving/savingSaga'
import { watchScreens } from '@/core/content/testing/openAlerts'
import { allAnswered, callsTo, eventually, gateway, turn } from '@/core/content/testing/phoneWithGateway'
import { navigationRef } from '@/core/navigation'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import { runWorkflows, store } from '@/core/store'
import { beginApplication } from '@/shared/flow/beginApplication'
import { submitExpenses } from './submitExpenses'

const showPage = (name: string) =>
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes: [{ name, key: name }] } as never)

beforeAll(() => [savingSaga, resumeApplicationSaga].forEach(workflow => runWorkflows(workflow)))

test.each([
  ['goes on', 1],
  ['has logged out meanwhile', 0],
])('of an account holder who %s, so many applications are saved: %i', async (way, saved) => {
  const { alerts } = watchScreens()
  showPage('Expense')
  gateway.lender.sessions.set('token', { token: 'token', customerId: 'A123456-3' })
  store.dispatch(getZolvaUserInfoSuccess({ customerId: 'A123456-3', accountDetails: [] } as unknown as ZolvaUserInfo))
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'token' }))
  beginApplication()

  turn({ delay: 100 }, 'api/v2/application/updateResumeApplicationStatus')
  const submission = submitExpenses({ essentialLiving: 8000 })
  await eventually(() => expect(callsTo('updateResumeApplicationStatus')).toHaveLength(1))
  if (way !== 'goes on') {
    endSession()
    showPage('HomeScreen')
  }
  await submission
  await new Promise(resolve => setTimeout(resolve, 50))
  await allAnswered()
  expect([...callsTo('applyIdv'), ...callsTo('application/apply')]).toHaveLength(saved)
  if (!saved) expect(alerts).toEqual([])
})
