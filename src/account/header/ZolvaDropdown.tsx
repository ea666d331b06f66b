import type { ReactNode, Ref } from 'react'
import { View } from 'react-native'
import { UNKNOWN_AMOUNT } from '@/account/home/credit'
import { formatAmount } from '@/core/helpers/formats'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { LATO_BOLD } from '@/ui/fonts'
import { Text } from '@/ui/Text'
import { AccountPicker } from './AccountPicker'

/** Shows a white box with a title on the left. */
function TitledBox({ ref, title, children }: { ref?: Ref<View>; title: string; children: ReactNode }) {
  const style = useStyle()
  return (
    <View ref={ref} collapsable={false} style={style.box}>
      <Text size={12} color={COLORS.gray_700} numberOfLines={2} style={style.title}>
        {title}
      </Text>
      {children}
    </View>
  )
}

type ZolvaDropdownProps = {
  ref?: Ref<View>
  title: string
  /** The title of the list that opens. */
  label: string
  account?: string
  accounts: readonly { account: string }[]
  /** Called with the number of the chosen account. */
  onPick: (account: string) => void
}

/** Shows a box with an account number. A press lists the accounts to choose from. */
export function ZolvaDropdown({ ref, title, ...picker }: ZolvaDropdownProps) {
  const style = useStyle()
  return (
    <TitledBox ref={ref} title={title}>
      <AccountPicker
        {...picker}
        displayValue={picker.account}
        containerStyle={style.picker}
        style={style.field}
        textStyle={style.number}
      />
    </TitledBox>
  )
}

/** Shows a box with a title and an amount in Hong Kong dollars. */
export function HeaderAmount({ title, amount }: { title: string; amount?: number }) {
  const style = useStyle()
  return (
    <TitledBox title={title}>
      <Text variant="bold" size={16} style={style.amount}>
        {amount === undefined ? UNKNOWN_AMOUNT : `HK$${formatAmount(amount)}`}
      </Text>
    </TitledBox>
  )
}

/** Shows a box with a highlighted text, such as "Overdue". */
export function HeaderNotice({ children }: { children: string }) {
  const style = useStyle()
  return (
    <View style={[style.box, style.middle]}>
      <Text variant="bold" size={17} color={COLORS.primary_500}>
        {children}
      </Text>
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '90%',
    height: responsiveSize(40),
    marginBottom: responsiveSize(8),
    paddingHorizontal: responsiveSize(8),
    borderRadius: 15,
    backgroundColor: COLORS.white,
  },
  middle: { justifyContent: 'center' },
  title: { flexShrink: 1 },
  picker: { alignSelf: 'center', width: '58%', marginBottom: 0 },
  field: {
    minHeight: responsiveSize(40),
    paddingVertical: 0,
    paddingRight: responsiveSize(8),
    borderWidth: 0,
    borderRadius: 15,
    backgroundColor: COLORS.white,
  },
  number: { textAlign: 'right', fontFamily: LATO_BOLD },
  amount: { paddingHorizontal: responsiveSize(8) },
}))
