import type { RootState } from '@/core/store'

const NONE: RootState['cms']['languageJson'] = {}

const speaksAsTheApp = ({ cms, language }: RootState) => !cms.textsLanguage || cms.textsLanguage === language.lang

/** For what a customer agrees to: the lender's texts, if they are in the language of the app. */
export const termTextsSelector = (state: RootState) => (speaksAsTheApp(state) ? state.cms.languageJson : NONE)

export function termTextsStateSelector(state: RootState) {
  if (Object.keys(termTextsSelector(state)).length) return 'there'
  return state.cms.loadingLanguageJson === false ? 'failed' : 'coming'
}
