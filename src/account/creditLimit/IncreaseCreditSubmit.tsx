import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { increaseCreditLimit, increaseCreditSelector } from '@/account/zolvaSlice'
import { formatPhone } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { Separator } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import { LargeAmount } from '@/account/changes/LargeAmount'
import { useCloseWhenReopened } from '@/account/changes/useCloseWhenReopened'
import { FigureRow } from '@/shared/rows/FigureRow'
import { Button } from '@/ui/buttons/Button'

/** Shows the request for a higher credit limit, with the button that sends it. */
export function IncreaseCreditSubmit() {
  const t = useTexts('increaseCreditLimit')
  const [request] = useState(() => increaseCreditSelector(store.getState()))
  useCloseWhenReopened(ROUTES.IncreaseCreditLimit)
  const send = () => request && store.dispatch(increaseCreditLimit({ increaseCreditInfo: request }))
  return (
    <View style={styles.content}>
      <LargeAmount amount={request?.requestedCreditLimit} />
      <View>
        <FigureRow label={t('zolva_account')} value={request?.loanAccountNo ?? ''} />
        <Separator vert={8} />
        <FigureRow label={t('mobile_no')} value={formatPhone(request?.contactNumber)} />
      </View>
      <Button commits label={t('submit_bt')} onPress={send} />
    </View>
  )
}

const styles = StyleSheet.create({ content: { gap: 16, paddingVertical: 20 } })
