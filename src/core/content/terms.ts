import type { RootState } from '@/core/store'

const NO_TEXTS: RootState['cms']['languageJson'] = {}

/** Returns whether the lender's texts are in the app's language. */
const areInAppLanguage = ({ cms, language }: RootState) => !cms.textsLanguage || cms.textsLanguage === language.lang

/**
 * Returns all texts of the lender by key. Use it for terms that a customer agrees to: the result is empty until the
 * texts have loaded in the app's language.
 */
export const termTextsSelector = (state: RootState) => (areInAppLanguage(state) ? state.cms.languageJson : NO_TEXTS)

/**
 * Returns whether the texts of `termTextsSelector` are 'there', 'coming' or 'failed' to load. May return 'failed' while
 * `switchLanguage` loads them: the loading overlay covers the app then.
 */
export function termTextsStateSelector(state: RootState) {
  if (Object.keys(termTextsSelector(state)).length) return 'there'
  return state.cms.loadingLanguageJson === false ? 'failed' : 'coming'
}
