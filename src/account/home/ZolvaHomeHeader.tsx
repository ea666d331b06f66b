import { View } from 'react-native'
import { isPasskeyBound } from '@/account/passkey/passkeySlice'
import { isPasskeySupported } from '@/account/passkey/passkeySupport'
import { accountActiveSelector, accountDetailSelector, userInfoSelector } from '@/account/zolvaSlice'
import { Avatar } from '@/assets/pictures/Avatar'
import { PasskeyBound } from '@/assets/pictures/PasskeyBound'
import { PasskeyUnbound } from '@/assets/pictures/PasskeyUnbound'
import { formatDateWithDetail } from '@/core/helpers/formats'
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { HomeHeader } from './HomeHeader'

/**
 * Shows the header of the account home, with a greeting. A press on the greeting opens the settings, once the account
 * is activated.
 */
export const ZolvaHomeHeader = ({ showLastLogin = true }: { showLastLogin?: boolean }) => (
  <HomeHeader leftComponent={<Greeting showLastLogin={showLastLogin} />} />
)

function Greeting({ showLastLogin }: { showLastLogin: boolean }) {
  const style = useStyle()
  const t = useTexts('zolvaHome')
  const { responsiveSize } = useDimensions()
  const user = useAppSelector(userInfoSelector)
  const lastLogin = useAppSelector(accountDetailSelector)?.[0]?.lastLoginTime
  // An account that isn't activated yet has no settings.
  const hasSettings = useAppSelector(accountActiveSelector)
  const isBound = useAppSelector(isPasskeyBound)
  const Badge = isBound ? PasskeyBound : PasskeyUnbound
  const title = user?.sex === 'M' ? t('common:mr') : user?.sex === 'F' ? t('common:ms') : ''
  return (
    <DebouncedTouchableOpacity
      disabled={!hasSettings}
      hitSlop={{ top: 4, bottom: 4 }}
      style={style.greeting}
      onPress={() => navigate(ROUTES.ZolvaAccountSettings)}
    >
      <View>
        <Avatar width={responsiveSize(32)} />
        {useAppSelector(isPasskeySupported) && <Badge width={responsiveSize(15)} style={style.badge} />}
      </View>
      <View style={style.words}>
        <Text numberOfLines={1}>
          {t('greeting')}
          <Text variant="bold">{`${title} ${user?.surnameEn ?? user?.givenNameEn ?? ''}`}</Text>
        </Text>
        {showLastLogin && (
          <Text size={12} color={COLORS.gray_800} numberOfLines={1}>
            {t('last_login')}
            {formatDateWithDetail(lastLogin)}
          </Text>
        )}
      </View>
    </DebouncedTouchableOpacity>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  greeting: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: responsiveSize(10), marginRight: 8 },
  badge: { position: 'absolute', left: responsiveSize(-5), bottom: 0 },
  words: { flex: 1 },
}))
