import { all, call, put, spawn } from 'typed-redux-saga'
import { resetMediaList } from '@/core/content/cmsSlice'
import { getLangJson } from '@/core/content/mediaSaga'
import { resetOptions } from '@/core/reference/optionSlice'
import { releaseOverlay } from '@/core/overlay'
import { getAllBankModels, getBranchesAction } from '@/core/reference/referenceSaga'
import { onEvery } from '@/core/sagaWatchers'
import { i18n, TC_LANG } from '@/i18n/translator'
import { setDocumentLanguage } from '@/platform/htmlDocument'
import { changeLanguage } from './languageSlice'
import { LANGUAGE_OVERLAY } from './switchLanguage'

export function* rootLanguageSaga() {
  yield* onEvery(changeLanguage, changeLang)
}

/**
 * Changes the language of the app's own texts, and loads the lender's texts, branches and banks again. The loading
 * overlay waits only for the texts.
 */
function* changeLang({ payload }: ReturnType<typeof changeLanguage>) {
  try {
    i18n.changeLanguage(payload)
    setDocumentLanguage(payload === TC_LANG ? 'zh-HK' : 'en')
    yield* all([put(resetMediaList()), put(resetOptions())])
    yield* call(getLangJson)
    yield* spawn(getBranchesAction)
    yield* spawn(getAllBankModels)
  } finally {
    releaseOverlay(LANGUAGE_OVERLAY)
  }
}
