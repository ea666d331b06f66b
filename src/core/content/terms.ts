import type { RootState } from '@/core/store'

const NO_TEXTS: RootState['cms']['languageJson'] = {}

/** Returns whether the lender's texts are in the app's language. */
const areInAppLanguage = ({ cms, language }: RootState) => !cms.textsLanguage || cms.textsLanguage === language.lang

/**
 * Returns the lender's texts by key, for terms that a customer agrees to. Empty until they have loaded in the app's
 * language.
 */
export const termTextsSelector = (state: RootState) => (areInAppLanguage(state) ? state.cms.languageJson : NO_TEXTS)

/**
 * Returns the state of the texts that `termTextsSelector` returns: 'there' once they have loaded, 'coming' while they
 * load, or 'failed'.
 */
export function termTextsStateSelector(state: RootState) {
  if (Object.keys(termTextsSelector(state)).length) return 'there'
  return state.cms.loadingLanguageJson === false ? 'failed' : 'coming'
}
