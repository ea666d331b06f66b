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

/** The lender's banners in the language of the app. */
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
    /** Until the lender has answered there may be banners to come. */
    isLoading: list.loading !== false,
    onPressCarouselItem,
    /** What stands in a banner, for those who can't see it. */
    labelOf: (key: string, index: number) => textOf(texts, key, 'ALT') || `${t('whats_new')} ${index + 1}`,
  }
}

/** The first try may find them in the cache. Without a network any further one would only bring up another alert. */
async function load(isRepaymentScreen: boolean) {
  const { loadingCarousel, loadingRepaymentCarousel } = store.getState().cms
  const isLoading = isRepaymentScreen ? loadingRepaymentCarousel : loadingCarousel
  if (isLoading || (isLoading === false && !(await isConnected()))) return
  store.dispatch(isRepaymentScreen ? getRepaymentMediaJson() : getMediaJson())
}

/** What the lender's texts say of a banner. It may be nothing. */
const textOf = (texts: Record<string, string>, key: string, kind: 'LINK' | 'ALT') =>
  texts[`${key.split('@')[0]}@${kind}`]?.trim()

function onPressCarouselItem(key: string) {
  const link = textOf(languageJsonSelector(store.getState()), key, 'LINK')
  if (!link) return
  if (/.+(mgm)/.test(link)) navigate(ROUTES.MGMProgram)
  else navigate(ROUTES.WebView, { url: link })
}
