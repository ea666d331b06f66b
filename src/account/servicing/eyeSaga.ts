/*
 * Keeps the choice to show or mask amounts in the store and in device storage: one handler writes
 * it, the other reads it back under the loading overlay.
 */
import { put, call } from 'typed-redux-saga'
import {
  getEyeAmountShow,
  zolvaUpdateEyeAmountShow,
  zolvaUpdateEyeAmountShowFailure,
  zolvaUpdateEyeAmountShowSuccess,
} from '@/account/zolvaSlice'
import { changeLoading } from '@/core/appSlice'
import { STORAGES } from '@/core/tables/storageKeys'
import { onEvery } from '@/core/workflow'
import { storage } from '@/platform/storage'

/** Whether amounts are shown or masked. */
export function* eyeSaga() {
  yield* onEvery(zolvaUpdateEyeAmountShow, zolvaUpdateAmountShowAction)
  yield* onEvery(getEyeAmountShow, getEyeAmountShowAction)
}

/** The customer's choice holds at once, and until the app ends when it can't be kept. */
function* zolvaUpdateAmountShowAction({ payload }: ReturnType<typeof zolvaUpdateEyeAmountShow>) {
  yield* put(zolvaUpdateEyeAmountShowSuccess(payload))
  try {
    yield* call(storage.set, STORAGES.ZOLVA_AMOUNT_SHOW, JSON.stringify(payload))
  } catch {
    yield* put(zolvaUpdateEyeAmountShowFailure())
  }
}

function* getEyeAmountShowAction() {
  yield* put(changeLoading(true))
  try {
    const stored = yield* call(storage.get, STORAGES.ZOLVA_AMOUNT_SHOW)
    // Storage holds JSON text, so the text "true" becomes the boolean true. If nothing is stored,
    // the empty result is passed on without parsing. Text that can't be parsed ends in the failure
    // action.
    yield* put(zolvaUpdateEyeAmountShowSuccess(stored && JSON.parse(stored)))
  } catch {
    yield* put(zolvaUpdateEyeAmountShowFailure())
  } finally {
    yield* put(changeLoading(false))
  }
}
