import type { RootState } from '@/core/store'

const NONE: RootState['cms']['languageJson'] = {}

const speaksAsTheApp = ({ cms, language }: RootState) => !cms.textsLanguage || cms.textsLanguage === language.lang

/** Returns the lender's texts for terms that a customer agrees to. Empty if they aren't in the app's language. */
export const termTextsSelector = (state: RootState) => (speaksAsTheApp(state) ? state.cms.languageJson : NONE)

/** Returns whether these texts have loaded ('there'), are loading ('coming') or failed to load. */
export function termTextsStateSelector(state: RootState) {
  if (Object.keys(termTextsSelector(state)).length) return 'there'
  return state.cms.loadingLanguageJson === false ? 'failed' : 'coming'
}
