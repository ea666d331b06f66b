import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { LanguageCode } from '@/i18n/translator'

type LanguageState = { lang: LanguageCode }
const languageState: LanguageState = { lang: 'tc' }

export const languageSlice = createSlice({
  name: 'language',
  initialState: languageState,
  reducers: {
    /**
     * Changes the language. A saga then loads the lender's texts again. Use `switchLanguage` to cover the app
     * meanwhile.
     */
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
