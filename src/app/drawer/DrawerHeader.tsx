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

/** Who is logged in, the language, and the way out. */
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

/** The name is the English one in both languages. */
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

const REST = 0.5
const PRESSED = 0
const TURN_IN_MS = 100

function CloseButton({ close }: { close: () => void }) {
  const style = useStyle()
  const t = useTexts()
  const progress = useRef(new Animated.Value(REST)).current
  const turn = (toValue: number) => Animated.timing(progress, { toValue, duration: TURN_IN_MS, useNativeDriver })

  function press() {
    turn(PRESSED).start(() => {
      close()
      turn(REST).start()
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
