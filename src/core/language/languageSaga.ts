import { all, call, put, select, spawn } from 'typed-redux-saga'
import { changeLoading, loadingSelector } from '@/core/appSlice'
import { resetMediaList } from '@/core/content/cmsSlice'
import { getLangJson } from '@/core/content/mediaSaga'
import { resetOptions } from '@/core/reference/optionSlice'
import { getAllBankModels, getBranchesAction } from '@/core/reference/referenceSaga'
import { onEvery } from '@/core/workflow'
import { i18n, TC_LANG } from '@/i18n/translator'
import { setPageLanguage } from '@/platform/page'
import { changeLanguage } from './languageSlice'

export function* rootLanguageSaga() {
  yield* onEvery(changeLanguage, changeLang)
}

/** Replaces all that was loaded in the old language. The overlay waits for the texts only. */
function* changeLang({ payload }: ReturnType<typeof changeLanguage>) {
  // Whoever switches lays the overlay. At a start there is none, and one that comes meanwhile belongs to something else.
  const isOverlaid = yield* select(loadingSelector)
  try {
    i18n.changeLanguage(payload)
    setPageLanguage(payload === TC_LANG ? 'zh-HK' : 'en')
    yield* all([put(resetMediaList()), put(resetOptions())])
    yield* call(getLangJson)
    yield* spawn(getBranchesAction)
    yield* spawn(getAllBankModels)
  } finally {
    if (isOverlaid) yield* put(changeLoading(false))
  }
}
