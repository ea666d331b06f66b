import { accountDetailSelector, activeAccountSelector, setSelectedAccount } from '@/account/zolvaSlice'
import { store, useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { LATO_BOLD } from '@/ui/fonts'
import { AccountPicker } from './AccountPicker'

/**
 * Shows the account number on the card of the account home. A press lists all accounts. Choosing one that isn't
 * activated yet opens its activation.
 */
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
  // On phones a field doesn't grow with its text.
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
