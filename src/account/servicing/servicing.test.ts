import { getEyeAmountShow, zolvaUpdateEyeAmountShow } from '@/account/zolvaSlice'
import { loadingSelector } from '@/app/appSlice'
import { eventually } from '@/core/content/testing/phoneWithGateway'
import { runWorkflows, store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { servicingSaga } from './servicingSaga'

const zolva = () => store.getState().zolva

beforeAll(() => void runWorkflows(servicingSaga))

test('whether amounts are shown is remembered from one start to the next', async () => {
  const read = async (stored: string | null) => {
    if (stored !== null) await storage.set(STORAGES.ZOLVA_AMOUNT_SHOW, stored)
    store.dispatch(getEyeAmountShow())
    await eventually(() => expect(loadingSelector(store.getState())).toBe(false))
    return zolva().eyeAmountShow
  }
  expect(await read(null)).toBeNull()
  store.dispatch(zolvaUpdateEyeAmountShow(true))
  expect(zolva().eyeAmountShow).toBe(true)
  await eventually(async () => expect(await storage.get(STORAGES.ZOLVA_AMOUNT_SHOW)).toBe('true'))
  expect(await read('false')).toBe(false)
  // A damaged value changes nothing.
  expect(await read('tru')).toBe(false)
})
