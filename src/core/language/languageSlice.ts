import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { LanguageCode } from '@/i18n/translator'

export type LanguageState = { lang: LanguageCode }
export const languageState: LanguageState = { lang: 'tc' }

export const languageSlice = createSlice({
  name: 'language',
  initialState: languageState,
  reducers: {
    /** Also wakes the workflow that reloads what depends on the language. */
    changeLanguage(state, { payload }: PayloadAction<LanguageCode>) {
      state.lang = payload
    },
  },
  selectors: {
    selectLanguageState: state => state,
    languageSelector: state => state.lang,
  },
})

export const { changeLanguage } = languageSlice.actions
export const { selectLanguageState, languageSelector } = languageSlice.selectors
