/*
 * Builds the list of security settings from three facts: whether passkeys are supported, whether
 * one is bound, and whether the last login used a password. The first two come from the store and
 * follow it. The third is read asynchronously once per mount, and an empty container shows until
 * it arrives. After that, only the row for resetting the password doesn't depend on these facts.
 */
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { isLastLoginByPasskey } from '@/account/biometry/biometry'
import { BiometricLoginSwitch } from '@/account/biometry/BiometricLoginSwitch'
import { isPasskeyBound } from '@/account/passkey/passkeySlice'
import { isPasskeySupported } from '@/account/passkey/passkeySupport'
import { ChevronRightIcon } from '@/assets/icons/ChevronRightIcon'
import { FingerprintIcon } from '@/assets/icons/FingerprintIcon'
import { LockIcon } from '@/assets/icons/LockIcon'
import { PasskeyIcon } from '@/assets/icons/PasskeyIcon'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { MenuRow } from '@/shared/rows/MenuRow'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Text } from '@/ui/Text'

/** Route parameters that replace a screen's close button by a back arrow. */
const WITH_BACK_ARROW = { allowBack: true, onPressRightBtn: undefined }

/** Shows the settings for passkey, biometric login and password. */
export function SecuritySetting() {
  const t = useTexts('zolva')
  const style = useStyle()
  const { ICON_SIZE_S } = useIcons()
  const hasPasskeys = useAppSelector(isPasskeySupported)
  const isBound = useAppSelector(isPasskeyBound)
  // This hook must stay above the early return below, as must the others, since React needs the
  // same hooks in the same order at each render.
  const hasPassword = useHasPassword()
  // Waits until it is known which rows there are. Otherwise they would jump.
  if (hasPassword === undefined) return <ScrollContainer />
  return (
    <ScrollContainer paddingForTablet contentContainerStyle={style.list}>
      {hasPasskeys && (
        <MenuRow
          icon={<PasskeyIcon {...ICON_SIZE_S} />}
          title={t('security_settings.passkey_binding')}
          end={
            <RightIcon
              value={t(isBound ? 'security_settings.enabled' : 'security_settings.disabled')}
              isFinal={isBound}
            />
          }
          onPress={isBound ? undefined : () => navigate(ROUTES.PasskeyBinding, WITH_BACK_ARROW)}
        />
      )}
      {hasPassword && (
        <MenuRow
          icon={<FingerprintIcon {...ICON_SIZE_S} />}
          title={t('biometric:biometric_login')}
          end={<BiometricLoginSwitch />}
        />
      )}
      <MenuRow
        icon={<LockIcon {...ICON_SIZE_S} />}
        title={t('resetPassword:title')}
        onPress={() => navigate(ROUTES.Zolva, { screen: ROUTES.ZolvaResetPassword, params: WITH_BACK_ARROW })}
      />
    </ScrollContainer>
  )
}

/** Returns whether the last login used a password. Only such a login can be repeated by the biometric login. */
function useHasPassword() {
  // Undefined means not known yet, which differs from false: `SecuritySetting` waits on the first
  // and hides the biometric row on the second.
  const [hasPassword, setHasPassword] = useState<boolean>()
  useEffect(() => {
    isLastLoginByPasskey().then(
      isByPasskey => setHasPassword(!isByPasskey),
      error => {
        captureErrorWithExtraData(error)
        // If the kind of the last login can't be read, a password is assumed. The biometric row
        // then shows. Without a value here the screen would stay empty for as long as it is open.
        setHasPassword(true)
      },
    )
  }, [])
  return hasPassword
}

/** Shows a status, with an arrow if there is something to set up. */
function RightIcon({ value, isFinal }: { value: string; isFinal: boolean }) {
  const style = useStyle()
  const { BUTTON_ICON_SIZE } = useIcons()
  // A final status is green and has no arrow, in step with the passkey row, which has no `onPress`
  // once a passkey is bound.
  return (
    <View style={style.end}>
      <Text color={isFinal ? COLORS.light_green : COLORS.gray_700}>{`• ${value}`}</Text>
      {!isFinal && <ChevronRightIcon {...BUTTON_ICON_SIZE} color={COLORS.gray_600} />}
    </View>
  )
}

/**
 * The 20 at the sides applies to phones alone. For tablets the screen passes `paddingForTablet` to
 * its container.
 */
const useStyle = makeStyle(({ isTablet }) => ({
  list: isTablet ? {} : { paddingHorizontal: 20 },
  end: { flexDirection: 'row', alignItems: 'center', gap: 8 },
}))
