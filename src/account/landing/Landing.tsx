/*
 * Lays out the logged-out start screen and picks its buttons by whether the phone's storage holds
 * a login time. `useIsReturning` reads that time once after mounting, and its answer selects
 * `ReturningUser` with the transfer tab, or `NewUser`. Both offer login and registration, but with
 * the emphasis swapped. The measured top of these buttons is handed to `ZolvaSwaEntry` as its
 * lower limit.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDrawerSwipe } from '@/account/home/useDrawerSwipe'
import { HomeHeader } from '@/account/home/HomeHeader'
import { ZolvaSwaEntry } from '@/account/home/ZolvaSwaEntry'
import { QuestionWithLink } from '@/account/login/QuestionWithLink'
import { LoginButton } from '@/account/login/LoginButton'
import { setHomePage } from '@/core/appSlice'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { useTexts } from '@/i18n/translator'
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { storage } from '@/platform/storage'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { FocusedStatusBar } from '@/ui/FocusedStatusBar'
import { Container } from '@/ui/frame/Container'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'
import { FundTransferButton } from './FundTransferButton'
import { LandingBackground } from './LandingBackground'
import { ShuffleMessages } from './ShuffleMessages'

/** Shows the first screen of the account area for customers who are logged out. */
export function Landing() {
  const style = useStyle()
  const t = useTexts('zolva')
  const { bottom } = useSafeAreaInsets()
  // This has three values. While it is undefined, neither group of buttons is rendered, so a
  // returning customer doesn't see the buttons for new users flash up first. That is why the JSX
  // compares with `false` and doesn't use `!isReturning`.
  const isReturning = useIsReturning()
  // Undefined until the first layout. `onLayout` reports `y` relative to the content view, so the
  // content's top margin is added: at a height of 800 the margin is 440, and buttons at `y` 200
  // give 640.
  const [buttonsTop, setButtonsTop] = useState<number>()
  // Runs on each focus, so coming back from another screen sets the home page again. `useCallback`
  // keeps the function the same between renders; a new one would make the effect run after every
  // render. `void` drops the result of `dispatch`, because a focus effect may return only a
  // cleanup function or nothing.
  useFocusEffect(useCallback(() => void store.dispatch(setHomePage(ROUTES.ZolvaLanding)), []))
  // `useDrawerSwipe` and `useInitialFocus` are hooks called inside the JSX. They must stay outside
  // conditions, so that their order is the same in each render.
  return (
    <LegitimateRoute currentRouteCanLogin>
      <FocusedStatusBar light={false} />
      <View {...useDrawerSwipe()} style={style.screen}>
        <View style={style.header}>
          <HomeHeader />
        </View>
        <Container
          fullHeight
          hideTop
          hideRipple
          safeAreaStyle={style.clear}
          outerContainerStyle={style.ground}
          style={style.clear}
        >
          <LandingBackground />
          <View style={[style.content, { paddingBottom: bottom + 8 }]}>
            <View style={style.product}>
              <Text {...useInitialFocus()} role="heading" variant="bold" size={26} lineHeight={1.2} align="center">
                {t('landing_title')}
              </Text>
              <ShuffleMessages />
            </View>
            <View onLayout={({ nativeEvent }) => setButtonsTop(style.content.marginTop + nativeEvent.layout.y)}>
              {isReturning && <ReturningUser />}
              {isReturning === false && <NewUser />}
            </View>
          </View>
        </Container>
        {isReturning && <FundTransferButton />}
        <ZolvaSwaEntry maxBottom={buttonsTop} />
      </View>
    </LegitimateRoute>
  )
}

/** Returns whether a customer has ever logged in on this device. Undefined until the phone has answered. */
function useIsReturning() {
  const [isReturning, setReturning] = useState<boolean>()
  useEffect(() => {
    // A stored time of any value means a returning customer, and `null` means a new one.
    storage.get(STORAGES.LOGIN_TIME).then(
      time => setReturning(time !== null),
      error => {
        // A failed read is reported and then treated as a new user. Without this the state would
        // stay undefined, and the screen would show no buttons at all.
        captureErrorWithExtraData(error)
        setReturning(false)
      },
    )
  }, [])
  return isReturning
}

/**
 * Login is the main button here, and registration is the line of text below it. `QuestionWithLink`
 * takes no presses itself, so the touchable around it does.
 */
function ReturningUser() {
  const t = useTexts('zolva')
  return (
    <View>
      <LoginButton displayMode="auto" routeAfterLogin={ROUTES.ZolvaHome} />
      <DebouncedTouchableOpacity onPress={startRegistration}>
        <QuestionWithLink question={t('new_user1')} answer={t('first_registration')} />
      </DebouncedTouchableOpacity>
    </View>
  )
}

/**
 * Here registration is the main button. The text line replaces the look of the login button
 * through `displayAsComp`, and a press on it still logs in with the `auto` rules.
 */
function NewUser() {
  const t = useTexts('zolva')
  return (
    <View>
      <Button label={t('first_registration1')} onPress={startRegistration} />
      <LoginButton
        displayMode="auto"
        routeAfterLogin={ROUTES.ZolvaHome}
        displayAsComp={<QuestionWithLink question={t('existing_user1')} answer={t('login_now')} />}
      />
    </View>
  )
}

/**
 * Shared by both groups of buttons, so that each way into the registration logs the same event.
 */
function startRegistration() {
  handleEventLogger(FIREBASE_EVENT.button.zolva.newComerLogin)
  navigate(ROUTES.ZolvaRegistration)
}

/**
 * `box-none` lets touches on empty parts of the header reach the views beneath it, while the
 * header's own children still take theirs. `space-between` holds the product text at the top of
 * the content and the buttons at the bottom.
 */
const useStyle = makeStyle(({ height, isTablet, tabletFormSpacing }) => ({
  screen: { flex: 1, ...clipWithoutScrolling },
  clear: { backgroundColor: COLORS.transparent },
  ground: { backgroundColor: COLORS.zolva_bg },
  header: { position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  content: {
    flex: 1,
    marginTop: height * 0.55,
    paddingHorizontal: isTablet ? tabletFormSpacing : 20,
    justifyContent: 'space-between',
  },
  product: { gap: 8 },
}))
