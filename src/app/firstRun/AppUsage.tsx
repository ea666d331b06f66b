import { useNavigation } from '@react-navigation/native'
import { useCallback, useLayoutEffect, useState } from 'react'
import { View } from 'react-native'
import { LanguageSwitch } from '@/app/drawer/LanguageSwitch'
import { termTextsSelector } from '@/core/content/terms'
import { showAlert } from '@/core/alerts'
import { replace } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { AgreementScrollIndicator } from '@/forms/kit/AgreementScrollIndicator'
import { AgreementButtons } from '@/shared/agreement/AgreementButtons'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { fitsWithoutScrolling } from '@/ui/endOfText'
import { Container } from '@/ui/frame/Container'
import { useCustomScroll } from '@/ui/useCustomScroll'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { RisingBar, useRisingBar } from '@/ui/RisingBar'
import { Terms } from '@/shared/terms/Terms'

/** Shows the terms of use at the start, until they are accepted. The user can agree after reading them to the end. */
export function AppUsage() {
  const style = useStyle()
  const t = useTexts('appUsage')
  const navigation = useNavigation()
  const { APP_USAGE_TNC: terms } = useAppSelector(termTextsSelector)
  const [isRead, setRead] = useState(false)
  const { bar, roomBelow } = useRisingBar(isRead)
  const onEndReached = useCallback(() => setRead(true), [])
  const { scrollViewRef, contentHeight, setContentHeight, indicatorValue, setIndicatorValue, onScroll } =
    useCustomScroll({ onEndReached })

  useLayoutEffect(() => {
    navigation.setOptions({
      headerRight: () => (
        <View style={style.headerRight}>
          <LanguageSwitch iconColor={COLORS.white} />
        </View>
      ),
    })
  }, [navigation, style])

  /** A text that fits on the screen can't scroll, so it counts as read at once. */
  const onMeasure = useCallback(
    (distance: number) => {
      setContentHeight(distance)
      if (fitsWithoutScrolling(0, distance) && roomBelow) setRead(true)
    },
    [setContentHeight, roomBelow],
  )

  if (!terms) return <MissingTerms />
  return (
    <Container paddingForTablet>
      <View style={style.reading}>
        <Terms
          html={terms}
          scrollViewRef={scrollViewRef}
          onScroll={onScroll}
          onMeasure={onMeasure}
          roomBelow={roomBelow}
        />
        <AgreementScrollIndicator
          scrollViewRef={scrollViewRef}
          contentHeight={contentHeight}
          indicatorValue={indicatorValue}
          setIndicatorValue={setIndicatorValue}
        />
      </View>
      <RisingBar
        isUp={isRead}
        onMeasure={height => {
          bar.onMeasure(height)
          // Scrolls only if the user has scrolled before.
          if (isRead && indicatorValue > 0) scrollViewRef.current?.scrollToEnd({ animated: true })
        }}
      >
        <AgreementButtons
          show
          agreeText={t('agree_label')}
          disagreeText={t('reject_label')}
          onAgree={() => replace(ROUTES.Onboarding)}
          onDisagree={() =>
            showAlert({
              header: 'appUsage:alert_title',
              message: 'appUsage:alert_message',
              primaryBtnTitle: 'appUsage:alert_button',
            })
          }
        />
      </RisingBar>
    </Container>
  )
}

const useStyle = makeStyle(({ isTablet, tabletFormSpacing }) => ({
  headerRight: { flex: 1, height: '100%', alignItems: 'center', justifyContent: 'center', zIndex: 100 },
  // On tablets the scroll bar lies in the margin of the screen.
  reading: { flex: 1, ...(isTablet && { marginRight: -tabletFormSpacing, paddingRight: tabletFormSpacing }) },
}))
