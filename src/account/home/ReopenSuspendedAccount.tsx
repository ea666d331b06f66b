import { useState } from 'react'
import { isSuspended } from '@/account/activeAccount/suspended'
import { activeAccountSelector, requestReleaseSPAccount } from '@/account/zolvaSlice'
import { LockIcon } from '@/assets/icons/LockIcon'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { goBack, navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { Text } from '@/ui/Text'

/**
 * Shows that the active account is suspended. If the lender allows it, the customer can press the notice to reopen the
 * account. Shows nothing for other accounts.
 */
export function ReopenSuspendedAccount() {
  const style = useStyle()
  const t = useTexts('reopenSuspendedAccount')
  const { responsiveSize } = useDimensions()
  const account = useAppSelector(activeAccountSelector)
  // The account as it was when the customer asked to reopen it. A reload brings a new record, which says whether the
  // account is still suspended.
  const [asked, setAsked] = useState<ZolvaAccount>()
  if (!account || !isSuspended(account)) return null
  const isAsked = asked === account
  const canAsk = !!account.allowReleaseSPAccount && !isAsked

  const ask = (suspended: ZolvaAccount) =>
    navigate(ROUTES.PopUp, {
      header: t('popup_title'),
      message: t('button_text'),
      primaryBtnTitle: t('popup_confirm_button'),
      primaryBtnOnClick() {
        const successCallback = () => setAsked(suspended)
        store.dispatch(requestReleaseSPAccount({ account: suspended.account, successCallback }))
        goBack()
      },
      primaryBtnCommits: true,
      secondaryBtnTitle: t('popup_cancel_button'),
      secondaryBtnOnClick: goBack,
    })
  return (
    <DebouncedPressable
      disabled={!canAsk}
      style={({ pressed }) => [style.notice, pressed && style.pressed]}
      onPress={() => ask(account)}
    >
      <LockIcon width={responsiveSize(20)} color={COLORS.gray_900} />
      <Text style={style.words}>{isAsked ? t('process') : canAsk ? t('button_text') : t('text')}</Text>
    </DebouncedPressable>
  )
}

const useStyle = makeStyle(() => ({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 20,
    marginHorizontal: 20,
    padding: 12,
    borderRadius: 12,
    backgroundColor: COLORS.primary_200,
  },
  pressed: { backgroundColor: COLORS.primary_300 },
  words: { flex: 1 },
}))
