import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { LanguageCode } from '@/i18n/translator'

type LanguageState = { lang: LanguageCode }
const languageState: LanguageState = { lang: 'tc' }

export const languageSlice = createSlice({
  name: 'language',
  initialState: languageState,
  reducers: {
    /** Also starts the saga that reloads what depends on the language. */
    changeLanguage(state, { payload }: PayloadAction<LanguageCode>) {
      state.lang = payload
    },
  },
  selectors: {
    languageSelector: state => state.lang,
  },
})

export const { changeLanguage } = languageSlice.actions
export const { languageSelector } = languageSlice.selectors
