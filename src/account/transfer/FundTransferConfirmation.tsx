import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { activeAccountSelector, fundTransferSelector, submitFundTransfer } from '@/account/zolvaSlice'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { LargeAmount } from '@/account/changes/LargeAmount'
import { useCloseWhenReopened } from '@/account/changes/useCloseWhenReopened'
import { useCloseWhenChanged } from '@/shared/flow/useCloseWhenChanged'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

/** Shows the amount of a transfer, with the button that sends it. */
export function FundTransferConfirmation() {
  const t = useTexts()
  const [{ transferAmount: amount }] = useState(() => fundTransferSelector(store.getState()))
  const accountNumber = useAppSelector(activeAccountSelector)?.account
  useCloseWhenReopened(ROUTES.FundTransfer)
  // Closes if a push message or a link makes another account active. The customer wouldn't notice the change.
  useCloseWhenChanged(accountNumber)
  return (
    <View style={styles.content}>
      <LargeAmount amount={amount} />
      <Text size={10} align="center" color={COLORS.gray_700}>
        {t('fundTransfer:transfer_tip')}
      </Text>
      <Button
        commits
        label={t('zolva:fund_transfer')}
        onPress={() =>
          accountNumber && amount && store.dispatch(submitFundTransfer({ accountNumber, drawAmount: amount }))
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({ content: { gap: 16, paddingVertical: 20 } })
