import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { isSuspended } from '@/account/activeAccount/suspended'
import { useRefreshAccountOnForeground } from '@/account/activeAccount/useRefreshAccountOnForeground'
import { ZolvaDropdown } from '@/account/header/ZolvaDropdown'
import {
  accountDetailSelector,
  activateAccount,
  activeAccountNoSelector,
  activeAccountSelector,
  setSelectedAccount,
  setSetupTold,
} from '@/account/zolvaSlice'
import WavingArmAnimation from '@/assets/animations/WavingArmAnimation.json'
import { setHomePage } from '@/core/appSlice'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { goBack } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { i18n, useTexts } from '@/i18n/translator'
import { showAlert } from '@/core/alerts'
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { toast } from '@/ui/feedback/toast'
import { FocusedStatusBar } from '@/ui/FocusedStatusBar'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Lottie } from '@/ui/Lottie'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'
import { HomePageBg } from './HomePageBg'
import { ZolvaHomeHeader } from './ZolvaHomeHeader'
import { ZolvaSwaEntry } from './ZolvaSwaEntry'

/** Shows the account home of a customer whose account must be activated, with the button that activates it. */
export function AccountActivation() {
  const style = useStyle()
  const t = useTexts('zolva')
  const [formTop, setFormTop] = useState<number>()
  const { bottom } = useSafeAreaInsets()
  const account = useAppSelector(activeAccountSelector)
  const accounts = useAppSelector(accountDetailSelector) ?? []
  const canActivate = !!account?.canEffect
  const isReady = canActivate && !isSuspended(account)
  useFocusEffect(useCallback(() => void store.dispatch(setHomePage(ROUTES.AccountActivation)), []))
  useRefreshAccountOnForeground()
  useEffect(() => {
    // Shown once after each login. The screen mounts again when the customer checks whether an activation has
    // succeeded.
    const { jwt, accountActive, isSetupTold } = store.getState().zolva
    if (!jwt || accountActive || isSetupTold) return
    toast.show(i18n.t('zolva:account_has_been_setup'))
    store.dispatch(setSetupTold(true))
  }, [])
  return (
    <>
      <FocusedStatusBar light={false} />
      <View style={style.screen}>
        <View style={style.header}>
          <ZolvaHomeHeader showLastLogin={false} />
        </View>
        <ScrollContainer
          fullHeight
          hideTop
          hideRipple
          safeAreaStyle={style.clear}
          outerContainerStyle={style.ground}
          customBackground={<HomePageBg />}
          contentContainerStyle={[style.content, { paddingBottom: 24 + bottom }]}
        >
          <Lottie source={WavingArmAnimation} style={style.arm} />
          <View style={style.form} onLayout={({ nativeEvent }) => setFormTop(nativeEvent.layout.y)}>
            <View style={style.account}>
              <ZolvaDropdown
                title={t('zolva_acc_no')}
                label={t('acc_no')}
                account={account?.account}
                accounts={accounts}
                onPick={number => store.dispatch(setSelectedAccount(number))}
              />
            </View>
            <Text {...useInitialFocus()} role="heading" variant="bold" size={20} align="center">
              {t('acc_activation')}
            </Text>
            <Text size={12} align="center">
              {t(canActivate ? 'acc_activation_desc' : 'acc_activation_desc_tb')}
            </Text>
            <Button
              label={t('activate_now')}
              buttonStyle={!isReady && style.grey}
              onPress={() => account && activate(account)}
            />
          </View>
        </ScrollContainer>
        {/* Lies beside the animation. */}
        <ZolvaSwaEntry maxBottom={formTop} />
      </View>
    </>
  )
}

function activate(account: ZolvaAccount) {
  if (isSuspended(account)) {
    return showAlert(
      { header: 'zolva:activation_na', message: 'zolva:activation_na_msg', primaryBtnTitle: 'zolva:ok_got_it' },
      { primaryBtnOnClick: goBack },
    )
  }
  showAlert(
    {
      header: 'zolva:acc_activation',
      message: 'zolva:acc_activation_desc',
      primaryBtnTitle: 'zolva:activate_now',
      secondaryBtnTitle: 'zolva:not_now',
    },
    {
      primaryBtnOnClick() {
        // A push message may have made another account active while the popup was open.
        if (activeAccountNoSelector(store.getState()) === account.account) store.dispatch(activateAccount())
        goBack()
      },
      primaryBtnCommits: true,
      secondaryBtnOnClick: goBack,
    },
  )
}

const useStyle = makeStyle(({ height, formWidth, responsiveSize }) => ({
  screen: { flex: 1, ...clipWithoutScrolling },
  clear: { backgroundColor: COLORS.transparent },
  ground: { backgroundColor: COLORS.zolva_bg },
  header: { position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  content: { flexGrow: 1, alignItems: 'center' },
  arm: { width: height * 0.3, height: height * 0.3, marginTop: height * 0.13, marginBottom: height * 0.02 },
  form: { width: formWidth, gap: 12, paddingHorizontal: 20 },
  account: {
    alignItems: 'center',
    paddingTop: responsiveSize(8),
    borderRadius: 20,
    backgroundColor: COLORS.gray_200,
  },
  grey: { backgroundColor: COLORS.gray_400 },
}))
