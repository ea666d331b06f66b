import { useEffect, useRef, useState, type ComponentType, type RefObject } from 'react'
import { FlatList, View, type ViewToken } from 'react-native'
import { isSuspended, showSuspendedNotice } from '@/account/activeAccount/suspended'
import { isPasskeyBound } from '@/account/passkey/passkeySlice'
import { isPasskeySupported } from '@/account/passkey/passkeySupport'
import { accountDetailSelector, activeAccountSelector, isRepaymentTutorialSelector } from '@/account/zolvaSlice'
import type { IconProps } from '@/assets/drawing'
import { AccountIcon } from '@/assets/icons/AccountIcon'
import { AutoPayIcon } from '@/assets/icons/AutoPayIcon'
import { CreditLimitIcon } from '@/assets/icons/CreditLimitIcon'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { GearIcon } from '@/assets/icons/GearIcon'
import { PasskeyIcon } from '@/assets/icons/PasskeyIcon'
import { QrCodeIcon } from '@/assets/icons/QrCodeIcon'
import { RecordsIcon } from '@/assets/icons/RecordsIcon'
import { ReferralIcon } from '@/assets/icons/ReferralIcon'
import { TransferIcon } from '@/assets/icons/TransferIcon'
import { navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { useTexts, type TextKey } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { DOTS_HEIGHT, PageDots } from '@/ui/PageDots'
import { HomeMenuButton } from './HomeMenuButton'
import { ZolvaLoanApplicationButton } from './ZolvaLoanApplicationButton'

/** The refs of the menu buttons that the tutorial points at. */
export type MenuTutorialTargets = Record<'increaseCreditLimit' | 'repaymentCode', RefObject<View | null>>
type Entry = { title: TextKey; route: RouteName; Icon?: ComponentType<IconProps>; target?: keyof MenuTutorialTargets }

const AUTO_PAY: Entry = { title: 'zolvaHome:auto_pay', route: ROUTES.ZolvaAutoPayService, Icon: AutoPayIcon }
const PASSKEY: Entry = { title: 'passkey:setupPasskeyLineBreak', route: ROUTES.PasskeyBinding, Icon: PasskeyIcon }
const ENTRIES: readonly Entry[] = [
  { title: 'zolvaHome:fund_transfer', route: ROUTES.FundTransfer, Icon: TransferIcon },
  AUTO_PAY,
  {
    title: 'zolvaHome:increase_credit_limit',
    route: ROUTES.IncreaseCreditLimit,
    Icon: CreditLimitIcon,
    target: 'increaseCreditLimit',
  },
  { title: 'zolvaHome:transfer_record', route: ROUTES.ZolvaTransaction, Icon: RecordsIcon },
  { title: 'zolvaHome:e_statement', route: ROUTES.ZolvaStatement, Icon: DocumentIcon },
  { title: 'zolvaHome:loan_application', route: ROUTES.ZolvaMobileVerificationInfo },
  { title: 'zolvaHome:members_get_members', route: ROUTES.MGMProgram, Icon: ReferralIcon },
  { title: 'zolvaHome:account_settings', route: ROUTES.ZolvaAccountSettings, Icon: GearIcon },
  { title: 'zolvaHome:account_details', route: ROUTES.RevolvingLoanDetails, Icon: AccountIcon },
  { title: 'zolvaHome:repayment_qr_code', route: ROUTES.Repayment, Icon: QrCodeIcon, target: 'repaymentCode' },
  PASSKEY,
]

function open({ route }: Entry) {
  const isRefused = route === ROUTES.FundTransfer && isSuspended(activeAccountSelector(store.getState()))
  if (isRefused) showSuspendedNotice()
  else navigate(route)
}

type ZolvaMenuProps = {
  targets: MenuTutorialTargets
  /** Called with the y coordinate of the buttons' lower end, relative to the menu's parent. */
  onEndMeasured: (y: number) => void
}

/** Shows the menu of the account home: a row of buttons that scrolls horizontally. */
export function ZolvaMenu({ targets, onEndMeasured }: ZolvaMenuProps) {
  const style = useStyle()
  const t = useTexts()
  const { responsiveSize } = useDimensions()
  const hasAutoPay = useAppSelector(activeAccountSelector)?.repaymentMethod === 'AP'
  const isFirstSuspended = isSuspended(useAppSelector(accountDetailSelector)?.[0])
  const canBind = useAppSelector(state => isPasskeySupported(state) && !isPasskeyBound(state))
  const entries = ENTRIES.filter(entry => (entry !== AUTO_PAY || !hasAutoPay) && (entry !== PASSKEY || canBind))

  const list = useRef<FlatList<Entry>>(null)
  const [last, setLast] = useState(0)
  const [follow] = useState(() => ({ viewableItems }: { viewableItems: ViewToken<Entry>[] }) => {
    const index = viewableItems.at(-1)?.index
    // A wide screen shows most buttons at once, but it is still at the first page.
    if (typeof index === 'number') setLast(viewableItems[0]?.index ? index : 0)
  })
  const isAtRepayment = useAppSelector(isRepaymentTutorialSelector)
  useEffect(() => {
    // Not animated, because the tutorial measures the button's position at once.
    if (isAtRepayment) list.current?.scrollToEnd({ animated: false })
    else list.current?.scrollToOffset({ offset: 0 })
  }, [isAtRepayment])

  // The last visible button decides which page is marked.
  const ends = hasAutoPay ? [3, 6] : [4, 7]
  const firsts = [0, ends[0]!, ends[1]!]
  return (
    <View
      style={style.menu}
      onLayout={({ nativeEvent: { layout } }) => onEndMeasured(layout.y + layout.height - DOTS_HEIGHT)}
    >
      <FlatList
        ref={list}
        horizontal
        data={entries}
        initialNumToRender={entries.length}
        keyExtractor={({ route }) => route}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={style.entries}
        ItemSeparatorComponent={Line}
        viewabilityConfig={ANY_PART}
        onViewableItemsChanged={follow}
        renderItem={({ item }) =>
          item.Icon ? (
            <HomeMenuButton
              title={t(item.title)}
              icon={<item.Icon width={responsiveSize(40)} />}
              iconRef={item.target && targets[item.target]}
              onPress={() => open(item)}
            />
          ) : (
            <ZolvaLoanApplicationButton disabled={isFirstSuspended} />
          )
        }
      />
      <PageDots
        titles={firsts.map(index => t(entries[index]!.title).replace('\n', ' '))}
        page={ends.filter(end => last > end).length}
        onPress={page => list.current?.scrollToIndex({ index: firsts[page]! })}
      />
    </View>
  )
}

const ANY_PART = { itemVisiblePercentThreshold: 1 }

function Line() {
  const style = useStyle()
  return <View style={style.line} />
}

const useStyle = makeStyle(({ responsiveSize, verticalScale }) => ({
  menu: { marginTop: responsiveSize(20) },
  entries: { minWidth: '100%', paddingHorizontal: responsiveSize(6) },
  line: { width: 1, height: verticalScale(24), marginTop: verticalScale(12), backgroundColor: COLORS.gray_500 },
}))
