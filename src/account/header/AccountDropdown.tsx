import { accountDetailSelector, activeAccountSelector, setSelectedAccount } from '@/account/zolvaSlice'
import { store, useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { LATO_BOLD } from '@/ui/fonts'
import { AccountPicker } from './AccountPicker'

/** On the card of the account home. It offers all accounts: one that is not yet in effect opens its activation. */
export function AccountDropdown() {
  const style = useStyle()
  const t = useTexts('zolvaHome')
  const account = useAppSelector(activeAccountSelector)?.account
  const accounts = useAppSelector(accountDetailSelector) ?? []
  const label = t('acc_no').trim()
  return (
    <AccountPicker
      label={label}
      account={account}
      accounts={accounts}
      displayValue={account && `${label} ${account}`}
      whiteArrow
      containerStyle={style.picker}
      style={style.field}
      textStyle={style.text}
      onPick={number => store.dispatch(setSelectedAccount(number))}
    />
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  // Phones give a field no width for what it holds.
  picker: { flex: 1, alignSelf: 'center', marginLeft: 4, marginBottom: 0 },
  field: {
    paddingRight: 0,
    borderColor: COLORS.transparent,
    backgroundColor: COLORS.transparent,
  },
  text: {
    textAlign: 'right',
    fontFamily: LATO_BOLD,
    fontSize: responsiveSize(14),
    color: COLORS.white,
  },
}))
