import type { ComponentType } from 'react'
import { ScrollView, View } from 'react-native'
import type { IconProps } from '@/assets/drawing'
import { AutoPayIcon } from '@/assets/icons/AutoPayIcon'
import { CreditLimitIcon } from '@/assets/icons/CreditLimitIcon'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { GearIcon } from '@/assets/icons/GearIcon'
import { QrCodeIcon } from '@/assets/icons/QrCodeIcon'
import { RecordsIcon } from '@/assets/icons/RecordsIcon'
import { navigate } from '@/core/navigation'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { useTexts, type TextKey } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { Text } from '@/ui/Text'

type Entry = [title: TextKey, route: RouteName, Icon: ComponentType<IconProps>]

const AUTO_PAY: Entry = ['revolvingLoan:menuAutoPay', ROUTES.ZolvaAutoPayService, AutoPayIcon]
const ENTRIES: readonly Entry[] = [
  AUTO_PAY,
  ['revolvingLoan:menuLimitUp', ROUTES.IncreaseCreditLimit, CreditLimitIcon],
  ['revolvingLoan:menuTransaction', ROUTES.ZolvaTransaction, RecordsIcon],
  ['revolvingLoan:menu_e_Statement', ROUTES.ZolvaStatement, DocumentIcon],
  ['revolvingLoan:menuSetting', ROUTES.ZolvaAccountSettings, GearIcon],
  ['revolvingLoan:menuRepayment', ROUTES.Repayment, QrCodeIcon],
]

/** Shows buttons for what the customer can do with the account. AutoPay is left out if the account has it already. */
export function AccountActions({ hasAutoPay }: { hasAutoPay: boolean }) {
  const style = useStyle()
  const t = useTexts()
  const { responsiveSize } = useDimensions()
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={style.entries}>
      {ENTRIES.filter(entry => entry !== AUTO_PAY || !hasAutoPay).map(([title, route, Icon]) => (
        <DebouncedPressable key={route} style={style.entry} onPress={() => navigate(route)}>
          {({ pressed }) => (
            <>
              <View style={[style.icon, pressed && style.pressed]}>
                <Icon width={responsiveSize(28)} />
              </View>
              <Text size={11} align="center">
                {t(title)}
              </Text>
            </>
          )}
        </DebouncedPressable>
      ))}
    </ScrollView>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  entries: { flexGrow: 1, justifyContent: 'center', paddingVertical: responsiveSize(16), paddingHorizontal: 12 },
  /** Narrow enough to show a part of the next entry at the edge if there are more. */
  entry: { alignItems: 'center', gap: 4, width: responsiveSize(68) },
  icon: {
    width: responsiveSize(52),
    height: responsiveSize(52),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: COLORS.white,
    boxShadow: `0 3px 8px ${COLORS.black}26`,
  },
  pressed: { backgroundColor: COLORS.gray_200 },
}))
