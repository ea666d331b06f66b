import type { RootState } from '@/core/store'

const NO_TEXTS: RootState['cms']['languageJson'] = {}

/** Returns whether the lender's texts are in the app's language. */
const areInAppLanguage = ({ cms, language }: RootState) => !cms.textsLanguage || cms.textsLanguage === language.lang

/**
 * Returns the lender's texts by key. Returns an empty record until the texts have loaded in the app's language. Use it
 * for terms that a customer agrees to: these must not appear in another language.
 */
export const termTextsSelector = (state: RootState) => (areInAppLanguage(state) ? state.cms.languageJson : NO_TEXTS)

/**
 * Returns whether the texts of `termTextsSelector` are 'there', still 'coming', or have 'failed' to load. The result
 * may also be 'failed' while `switchLanguage` is still loading the texts. Nobody sees that, because the loading overlay
 * covers the app.
 */
export function termTextsStateSelector(state: RootState) {
  if (Object.keys(termTextsSelector(state)).length) return 'there'
  return state.cms.loadingLanguageJson === false ? 'failed' : 'coming'
}
