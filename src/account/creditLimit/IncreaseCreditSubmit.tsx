import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { increaseCreditLimit, increaseCreditSelector } from '@/account/zolvaSlice'
import { formatPhone } from '@/core/helpers/formats'
import { store, useAppSelector } from '@/core/store'
import { Separator } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import { LargeAmount } from '@/account/changes/LargeAmount'
import { useCloseWhenChanged } from '@/shared/flow/useCloseWhenChanged'
import { FigureRow } from '@/shared/rows/FigureRow'
import { Button } from '@/ui/buttons/Button'

/** The last look at the request before the lender gets it. */
export function IncreaseCreditSubmit() {
  const t = useTexts('increaseCreditLimit')
  const newest = useAppSelector(increaseCreditSelector)
  const [request] = useState(newest)
  // The account area that stands beside this one may ask for something else. The answer's number makes no other request.
  useCloseWhenChanged(newest && [newest.loanAccountNo, newest.requestedCreditLimit, newest.contactNumber].join(' '))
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
