import { useFocusEffect, useNavigation, useRoute, type RouteProp } from '@react-navigation/native'
import { useCallback, useEffect } from 'react'
import { ScrollView, View } from 'react-native'
import { useDrawerSwipe } from '@/account/home/useDrawerSwipe'
import { HomeHeader } from '@/account/home/HomeHeader'
import { setHeaderHeight, setHomePage } from '@/core/appSlice'
import { showLinkMessage } from '@/app/links/linkMessage'
import { SwaEntry } from '@/application/home/SwaEntry'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { FocusedStatusBar } from '@/ui/FocusedStatusBar'
import { Container } from '@/ui/frame/Container'
import { HomeCarousel } from '@/shared/banners/HomeCarousel'
import { useContentCheck } from '@/shared/content/useContentCheck'
import { HomePageBg } from './HomePageBg'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'
import { ZolvaEntry } from './ZolvaEntry'

declare module '@/core/navigation' {
  interface RouteParams {
    /** `popupMessage` comes from a link, and shows only once. */
    HomeScreen: { popupMessage?: string } | undefined
  }
}

/** Shows the home screen: the loan application, the lender's banners, and a tag that opens the account area. */
export function HomeScreen() {
  const style = useStyle()
  const { isTablet } = useDimensions()
  useLinkMessage()
  useContentCheck()
  useFocusEffect(useCallback(() => void store.dispatch(setHomePage(ROUTES.HomeScreen)), []))
  return (
    <LegitimateRoute>
      <FocusedStatusBar light={false} />
      <View {...useDrawerSwipe()} style={style.screen}>
        <View
          style={style.header}
          onLayout={({ nativeEvent }) => store.dispatch(setHeaderHeight(nativeEvent.layout.height))}
        >
          <HomeHeader />
        </View>
        <Container
          fullHeight
          hideTop
          hideRipple
          safeAreaStyle={style.clear}
          outerContainerStyle={style.sky}
          style={style.clear}
        >
          {/* Scrolls on tablets, because in landscape the content is higher than the screen. */}
          <ScrollView contentContainerStyle={style.whole} scrollEnabled={isTablet} alwaysBounceVertical={false}>
            <HomePageBg />
            <SwaEntry />
            <HomeCarousel hideIfEmpty={false} containerStyle={isTablet && style.uncut} />
          </ScrollView>
        </Container>
        <ZolvaEntry />
      </View>
    </LegitimateRoute>
  )
}

function useLinkMessage() {
  const { params } = useRoute<RouteProp<{ HomeScreen?: { popupMessage?: string } }>>()
  const { setParams } = useNavigation()
  const message = params?.popupMessage
  useEffect(() => {
    if (!message) return
    showLinkMessage(message)
    setParams({ popupMessage: undefined } as never)
  }, [message, setParams])
}

const useStyle = makeStyle(() => ({
  screen: { flex: 1, ...clipWithoutScrolling },
  clear: { backgroundColor: COLORS.transparent },
  sky: { backgroundColor: COLORS.home_bg },
  whole: { flexGrow: 1 },
  uncut: { flexBasis: 'auto', flexShrink: 0 },
  /** Comes first for the keyboard and for screen readers, although it lies above the rest. */
  header: { position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
}))
