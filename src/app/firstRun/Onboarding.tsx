import { useRoute } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { ScrollView, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { changeAppUsage } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { replace } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { useTexts } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { FocusedStatusBar } from '@/ui/FocusedStatusBar'
import { Container } from '@/ui/frame/Container'
import { OnboardingSlide } from './OnboardingSlide'
import { PageDots } from '@/ui/PageDots'
import { SLIDES } from './slides'

/**
 * Shows on five pages what the app can do. The button on the last page leads home. If the onboarding follows the terms
 * of use, the button also stores that they were accepted.
 */
export function Onboarding() {
  const style = useStyle()
  const t = useTexts('onboarding')
  const { width } = useDimensions()
  const { bottom } = useSafeAreaInsets()
  const isAfterTerms = useRoute().name === ROUTES.Onboarding
  const pager = useRef<ScrollView>(null)
  const [page, setPage] = useState(0)

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setPage(Math.round(nativeEvent.contentOffset.x / width))

  return (
    <Container fullHeight hideTop hideRipple>
      <FocusedStatusBar light={false} />
      <ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        bounces={false}
        overScrollMode="never"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={onScroll}
        style={style.pager}
      >
        {SLIDES.map((slide, index) => (
          <OnboardingSlide key={slide.header} isFirst={index === 0} {...slide}>
            {!slide.description && (
              <Button label={t('apply_loan_btn_label')} onPress={isAfterTerms ? acceptTermsAndGoHome : goHome} />
            )}
          </OnboardingSlide>
        ))}
      </ScrollView>
      <PageDots
        style={[style.dots, { bottom }]}
        titles={SLIDES.map(({ header }) => t(header))}
        page={page}
        onPress={target => pager.current?.scrollTo({ x: target * width })}
      />
    </Container>
  )
}

const goHome = () => replace(ROUTES.HomeScreen)

async function acceptTermsAndGoHome() {
  try {
    await storage.set(STORAGES.STORAGE_FIRST_TIME_LOAD_TNC, 'TRUE')
  } catch (error) {
    // The next start then shows the terms of use again. The user can continue all the same.
    captureErrorWithExtraData(error)
  }
  goHome()
  store.dispatch(changeAppUsage(true))
}

const useStyle = makeStyle(() => ({
  pager: { flex: 1, backgroundColor: COLORS.white },
  dots: { position: 'absolute', left: 0, right: 0 },
}))
