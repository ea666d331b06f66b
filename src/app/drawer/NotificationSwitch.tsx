import { isNotificationEnabledSelector } from '@/core/appSlice'
import { goBack, navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { links } from '@/platform/links'
import { Switch } from '@/ui/OnOffSwitch'
import { useThrottledPress } from '@/ui/press/pressHandlers'

/**
 * Shows whether push messages are allowed. A press offers to open the system's settings, because only these can change
 * the permission.
 */
export function NotificationSwitch(label: { 'aria-label': string }) {
  const isOn = useAppSelector(isNotificationEnabledSelector)
  return <Switch {...label} switchOn={isOn} onPress={useThrottledPress(() => offerSettings(isOn))} />
}

function offerSettings(isOn: boolean) {
  const { t } = i18n
  navigate(ROUTES.PopUp, {
    header: t(isOn ? 'drawerMenu:disable_app_noti_header' : 'drawerMenu:enable_app_noti_header'),
    message: t(isOn ? 'drawerMenu:disable_app_noti_message' : 'drawerMenu:enable_app_noti_message'),
    primaryBtnTitle: t(isOn ? 'drawerMenu:turn_off_confirm' : 'drawerMenu:yes_enable_it'),
    primaryBtnOnClick() {
      void links.openSettings()
      goBack()
    },
    secondaryBtnTitle: t(isOn ? 'drawerMenu:cancel' : 'drawerMenu:not_now'),
    secondaryBtnOnClick: goBack,
  })
}
