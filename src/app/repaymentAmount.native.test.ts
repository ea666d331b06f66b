import { fill, press, getViewsOnAllSurfaces } from '@/platform/testing/touchInput'
import { closeKeyboard } from '@/platform/testing/textFields'
import { advanceTime } from '@/platform/testing/timeAndAnimations'
import { getRepaymentInfoSuccess, repaymentInfoSelector } from '@/account/repayment/repaymentSlice'
import { store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { openAccountScreen, startAppWithShortcuts } from './testing/openScreen'
import { stopApp } from './testing/startApp'

const AMOUNT = 'Payment Amount'

beforeAll(async () => {
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  await storage.set(STORAGES.REPAYMENT_TUTORIAL, 'TRUE')
  await startAppWithShortcuts()
})
afterAll(stopApp)

async function receiveDebt(minPayAmount: number, accountBalance: number) {
  const info = repaymentInfoSelector(store.getState())!
  const data = info.data.map(loan => ({
    ...loan,
    revolvingLoan: { ...loan.revolvingLoan, minPayAmount, accountBalance },
  }))
  store.dispatch(getRepaymentInfoSuccess({ ...info, data }))
  await advanceTime(1000)
}

const getAmount = () => getViewsOnAllSurfaces().find(({ props }) => props?.accessibilityLabel === AMOUNT)?.props?.text

test('an amount that is due changes with the debt if its button was pressed, also while the keyboard was open', async () => {
  await openAccountScreen('Repayment')
  await press('FPS')
  await receiveDebt(1000, 5560)
  await fill(AMOUNT, '300')
  await press('Curr. Due: HK$5,560 >')
  expect(getAmount()).toBe('5,560')
  await receiveDebt(1000, 2560)
  expect(getAmount()).toBe('2,560')

  // A typed amount stays, even if it was an amount due.
  for (const typed of ['300', '1000']) {
    await fill(AMOUNT, typed)
    await closeKeyboard()
  }
  await receiveDebt(700, 2560)
  expect(getAmount()).toBe('1,000')
})
