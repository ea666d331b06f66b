import { useIsFocused } from '@react-navigation/native'
import { useEffect, useMemo } from 'react'
import {
  carouselListSelector,
  getMediaJson,
  getRepaymentMediaJson,
  languageJsonSelector,
  repaymentCarouselListSelector,
} from '@/core/content/cmsSlice'
import { languageSelector } from '@/core/language/languageSlice'
import { navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { isConnected } from '@/platform/reachability'

/**
 * Returns the lender's banners in the app's language, and loads them if there are none. Also returns a handler for
 * presses on a banner, and a function for its label. `isRepaymentScreen` selects the banners for repayments instead of
 * those for the home screen.
 */
export function useCarouselData(isRepaymentScreen: boolean) {
  const list = useAppSelector(state =>
    isRepaymentScreen ? repaymentCarouselListSelector(state) : carouselListSelector(state),
  )
  const language = useAppSelector(languageSelector)
  const banners = list[language]
  const carouselData = useMemo(() => banners.filter(({ src }) => src !== undefined), [banners])
  const isEmpty = carouselData.length === 0
  const isFocused = useIsFocused()
  const texts = useAppSelector(languageJsonSelector)
  const t = useTexts('swa')

  useEffect(() => {
    if (isEmpty && isFocused) void load(isRepaymentScreen)
  }, [isEmpty, isFocused, isRepaymentScreen, language])

  return {
    carouselData,
    isSingleItem: carouselData.length === 1,
    /** True while the banners load, and before the first request. */
    isLoading: list.loading !== false,
    onPressCarouselItem,
    /** Returns the text that screen readers read in place of a banner. */
    labelOf: (key: string, index: number) => textOf(texts, key, 'ALT') || `${t('whats_new')} ${index + 1}`,
  }
}

/**
 * Loads the banners. The first request may find them in the cache. Later ones are skipped while offline, because each
 * would show another alert.
 */
async function load(isRepaymentScreen: boolean) {
  const { loadingCarousel, loadingRepaymentCarousel } = store.getState().cms
  const isLoading = isRepaymentScreen ? loadingRepaymentCarousel : loadingCarousel
  if (isLoading || (isLoading === false && !(await isConnected()))) return
  store.dispatch(isRepaymentScreen ? getRepaymentMediaJson() : getMediaJson())
}

/** Returns the link or the description of a banner from the lender's texts, if there is one. */
const textOf = (texts: Record<string, string>, key: string, kind: 'LINK' | 'ALT') =>
  texts[`${key.split('@')[0]}@${kind}`]?.trim()

function onPressCarouselItem(key: string) {
  const link = textOf(languageJsonSelector(store.getState()), key, 'LINK')
  if (!link) return
  if (/.+(mgm)/.test(link)) navigate(ROUTES.MGMProgram)
  else navigate(ROUTES.WebView, { url: link })
}
