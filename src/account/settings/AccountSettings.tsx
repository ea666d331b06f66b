/*
 * Draws the account menu from a fixed table of entries, below a header with the customer's name
 * and e-mail address. Both parts read the store themselves, so they follow changes to the account
 * and the user. A press on an entry navigates to its route, while the logout row opens a
 * confirmation first. The row for repayments also lends its ref to the tutorial, which points at
 * it.
 */
import { useRef, type ComponentType } from 'react'
import { View } from 'react-native'
import { showLogoutConfirmation } from '@/account/session/showLogoutConfirmation'
import { activeAccountSelector, userInfoSelector } from '@/account/zolvaSlice'
import type { IconProps } from '@/assets/drawing'
import { AutoPayIcon } from '@/assets/icons/AutoPayIcon'
import { CompanyIcon } from '@/assets/icons/CompanyIcon'
import { CreditLimitIcon } from '@/assets/icons/CreditLimitIcon'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { EditIcon } from '@/assets/icons/EditIcon'
import { HomeIcon } from '@/assets/icons/HomeIcon'
import { LogoutIcon } from '@/assets/icons/LogoutIcon'
import { NotificationIcon } from '@/assets/icons/NotificationIcon'
import { QrCodeIcon } from '@/assets/icons/QrCodeIcon'
import { SecurityIcon } from '@/assets/icons/SecurityIcon'
import { Avatar } from '@/assets/pictures/Avatar'
import { toBreakableEmail } from '@/core/helpers/formats'
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { useLanguage, useTexts, type TextKey } from '@/i18n/translator'
import { MenuRow } from '@/shared/rows/MenuRow'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions, useIcons } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { AccountSettingGuide } from './AccountSettingGuide'
import { getName } from './customerName'

/**
 * `title` carries its namespace, such as `zolva:`, because the menu calls `useTexts` without one.
 */
type Entry = { title: TextKey; route: RouteName; Icon: ComponentType<IconProps> }

/**
 * The rows appear in this order. `route` is also the React key and decides which row is hidden or
 * gets the tutorial's ref, so a route may stand here only once.
 */
const ENTRIES: readonly Entry[] = [
  { title: 'zolva:eStatement', route: ROUTES.ZolvaStatement, Icon: DocumentIcon },
  { title: 'zolva:notification_for_zolva', route: ROUTES.ZolvaNotificationPreference, Icon: NotificationIcon },
  { title: 'zolvaResidential:zolvaResidential_title', route: ROUTES.ZolvaResidential, Icon: HomeIcon },
  { title: 'zolva:company_info', route: ROUTES.CompanyInfo, Icon: CompanyIcon },
  { title: 'zolva:repayment', route: ROUTES.Repayment, Icon: QrCodeIcon },
  { title: 'zolva:increase_credit_limit', route: ROUTES.IncreaseCreditLimit, Icon: CreditLimitIcon },
  { title: 'zolva:setup_autopay', route: ROUTES.ZolvaAutoPayService, Icon: AutoPayIcon },
  { title: 'zolva:security_settings.title', route: ROUTES.SecuritySetting, Icon: SecurityIcon },
]

/** Shows the customer's name and e-mail address, and the menu of the account, which ends with the logout. */
export function AccountSettings() {
  const style = useStyle()
  const t = useTexts()
  const { ICON_SIZE_M } = useIcons()
  // With the method 'AP' the filter below drops the entry for `ZolvaAutoPayService`, which leaves
  // seven of the eight. Without an active account the comparison is false, and all eight are
  // shown.
  const hasAutoPay = useAppSelector(activeAccountSelector)?.repaymentMethod === 'AP'
  // Only the row for `ROUTES.Repayment` fills this ref. If that entry were removed, the ref would
  // stay null and the tutorial would have nothing to point at.
  const repayment = useRef<View>(null)
  return (
    <ScrollContainer paddingForTablet contentContainerStyle={style.content}>
      <Customer />
      {ENTRIES.filter(({ route }) => route !== ROUTES.ZolvaAutoPayService || !hasAutoPay).map(
        ({ title, route, Icon }) => (
          <MenuRow
            key={route}
            ref={route === ROUTES.Repayment ? repayment : undefined}
            icon={<Icon {...ICON_SIZE_M} />}
            title={t(title)}
            onPress={() => navigate(route)}
          />
        ),
      )}
      <MenuRow
        icon={<LogoutIcon {...ICON_SIZE_M} />}
        title={t('accountSettings:logout')}
        separated={false}
        onPress={showLogoutConfirmation}
      />
      <AccountSettingGuide repayment={repayment} />
    </ScrollContainer>
  )
}

/**
 * Shows the header. The name and the button for the e-mail address come from the same user record,
 * and the button leads to the same screen whether an address is added or changed.
 */
function Customer() {
  const style = useStyle()
  // Keys without a prefix are looked up in `accountSettings`, so `update_email` has to name its
  // own namespace, `zolva:`.
  const t = useTexts('accountSettings')
  const { responsiveSize } = useDimensions()
  const { BUTTON_ICON_SIZE } = useIcons()
  const language = useLanguage()
  const user = useAppSelector(userInfoSelector)
  // Switches the button between two looks: an address is shown at size 16 with a pen, the
  // invitation to add one at size 14 and underlined. The spoken label uses the address as it is
  // stored, not the form that `toBreakableEmail` makes for the screen.
  const email = user?.email
  return (
    <View style={style.customer}>
      <Avatar width={responsiveSize(56)} />
      <View style={style.words}>
        <Text role="heading" variant="bold" size={20} numberOfLines={5}>
          {getName(language, user)}
        </Text>
        <DebouncedTouchableOpacity
          aria-label={email ? `${t('zolva:update_email')} ${email}` : t('add_email')}
          style={style.email}
          onPress={() => navigate(ROUTES.ChangeEmailAddress)}
        >
          <Text
            size={email ? 16 : 14}
            numberOfLines={2}
            adjustsFontSizeToFit
            underline={!email}
            color={COLORS.gray_800}
            style={style.address}
          >
            {toBreakableEmail(email) || t('add_email')}
          </Text>
          {email && <EditIcon {...BUTTON_ICON_SIZE} style={style.pen} />}
        </DebouncedTouchableOpacity>
      </View>
    </View>
  )
}

/**
 * Phones get 20 of padding at each side here, while on tablets `paddingForTablet` is left to set
 * it. A long address has to shrink inside `maxWidth`, which needs both `flexShrink: 1` and
 * `minWidth: 0`; the pen keeps its size. `minHeight` keeps the button tall enough to press even
 * with one short line.
 */
const useStyle = makeStyle(({ isTablet, responsiveSize }) => ({
  content: { paddingBottom: 24, ...(!isTablet && { paddingHorizontal: 20 }) },
  customer: { flexDirection: 'row', alignItems: 'center', gap: responsiveSize(16), paddingBottom: 12 },
  words: { flex: 1 },
  email: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    minHeight: 44,
    maxWidth: '100%',
  },
  address: { flexShrink: 1, minWidth: 0 },
  pen: { flexShrink: 0 },
}))
