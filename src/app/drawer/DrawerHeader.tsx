import { useRef } from 'react'
import { Animated, View } from 'react-native'
import { LoginButton } from '@/account/login/LoginButton'
import { jwtSelector, userInfoSelector } from '@/account/zolvaSlice'
import MenuIconAnimation from '@/assets/animations/MenuIconAnimation.json'
import { ChevronRightIcon } from '@/assets/icons/ChevronRightIcon'
import { Logo } from '@/assets/pictures/Logo'
import { LogoLoggedOut } from '@/assets/pictures/LogoLoggedOut'
import { getGivenNameByLang } from '@/core/helpers/addresses'
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { useNativeDriver } from '@/platform/nativeDriver'
import { makeStyle, useDimensions, useIcons } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { LanguageSwitch } from './LanguageSwitch'

/** Shows the customer's name or a login button, the language switch, and the button that closes the menu. */
export function DrawerHeader({ close }: { close: () => void }) {
  const style = useStyle()
  const isLoggedIn = useAppSelector(jwtSelector) !== ''
  return (
    <View style={style.header}>
      {isLoggedIn ? <Customer /> : <LoginEntry close={close} />}
      <LanguageSwitch />
      <CloseButton close={close} />
    </View>
  )
}

/** Shows the English name, whatever the app's language. */
function Customer() {
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const { BUTTON_ICON_SIZE } = useIcons()
  const userInfo = useAppSelector(userInfoSelector)
  return (
    <DebouncedTouchableOpacity
      style={style.person}
      onPress={() => navigate(ROUTES.Zolva, { screen: ROUTES.ZolvaAccountSettings })}
    >
      <Logo width={responsiveSize(30)} style={style.logo} />
      <Text variant="bold" numberOfLines={2} style={style.name}>
        {userInfo && getGivenNameByLang('en', userInfo)}
      </Text>
      <ChevronRightIcon {...BUTTON_ICON_SIZE} />
    </DebouncedTouchableOpacity>
  )
}

function LoginEntry({ close }: { close: () => void }) {
  const style = useStyle()
  const t = useTexts('drawerMenu')
  const { responsiveSize } = useDimensions()
  return (
    <View style={style.entry}>
      <LoginButton
        displayMode="auto"
        routeAfterLogin={ROUTES.Zolva}
        beforeAutoAction={close}
        customLoginPageRoute={openLoginPage}
        displayAsComp={
          <View style={style.person}>
            <LogoLoggedOut width={responsiveSize(30)} style={style.logo} />
            <Text variant="bold">{t('login')}</Text>
          </View>
        }
      />
    </View>
  )
}

const openLoginPage = () =>
  navigate(ROUTES.Zolva, { screen: ROUTES.ZolvaLogin, params: { routeAfterLogin: ROUTES.Zolva } })

const OPEN_PROGRESS = 0.5
const PRESSED_PROGRESS = 0
const TURN_IN_MS = 100

function CloseButton({ close }: { close: () => void }) {
  const style = useStyle()
  const t = useTexts()
  const progress = useRef(new Animated.Value(OPEN_PROGRESS)).current
  const turn = (toValue: number) => Animated.timing(progress, { toValue, duration: TURN_IN_MS, useNativeDriver })

  function press() {
    turn(PRESSED_PROGRESS).start(() => {
      close()
      turn(OPEN_PROGRESS).start()
    })
  }
  return (
    <DebouncedTouchableOpacity
      aria-label={t('close')}
      debounceTime={TURN_IN_MS * 2}
      onPress={press}
      style={style.close}
    >
      <Lottie source={MenuIconAnimation} progress={progress} autoPlay={false} loop={false} style={style.closeIcon} />
    </DebouncedTouchableOpacity>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: responsiveSize(64),
    paddingLeft: responsiveSize(30),
    paddingRight: 8,
  },
  entry: { flex: 1 },
  person: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  logo: { flexShrink: 0 },
  name: { flexShrink: 1 },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  closeIcon: { width: responsiveSize(24), height: responsiveSize(24) },
}))
