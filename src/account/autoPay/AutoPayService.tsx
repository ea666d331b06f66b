import { useEffect } from 'react'
import { View } from 'react-native'
import { showRevolvingLoanRequired } from '@/account/transfer/alertIfTransferBlocked'
import { activeAccountSelector, bankAccountInformation, getZolvaAccountDetail } from '@/account/zolvaSlice'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import type { AUTOPAYSERVICE_FROM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import type { FormValues } from '@/forms/formValues'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useLocalForm } from '@/forms/useForm'
import { autoPayServiceSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { ReadOnlyValue } from '@/shared/rows/ReadOnlyValue'
import { AutoPayServiceFrom } from './AutoPayServiceFrom'

type BankAccount = FormValues[typeof AUTOPAYSERVICE_FROM]

/** Shows the form for the bank account from which AutoPay takes the repayments. */
export function AutoPayService() {
  const t = useTexts('autoPayService')
  const form = useLocalForm<BankAccount>({ schema: autoPayServiceSchema })
  const { goToField } = form
  useEffect(() => void store.dispatch(getZolvaAccountDetail()), [])
  useEffect(() => goToField('englishName'), [goToField])

  function review({ bankName = '', bankCode = '', bankAccount = '', ...rest }: BankAccount) {
    // Read now, because a push message or a link may make another account active before the request is sent.
    const loanAccountNo = activeAccountSelector(store.getState())?.account
    if (!loanAccountNo) return showRevolvingLoanRequired()
    navigate(ROUTES.PopUp, {
      header: t('header'),
      content: () => (
        <View style={{ paddingBottom: 20 }}>
          <ReadOnlyValue label={t('subhead')} value={`${bankName}\n${bankCode}-${bankAccount}`} />
        </View>
      ),
      primaryBtnTitle: t('popup_primaryBtnTitle'),
      primaryBtnOnClick() {
        const { hkid: { idNum = '', checksum = '' } = {}, englishName = '', otherBankName = '' } = rest
        const bank = { bankCode, bankAccount, bankName, englishName, otherBankName, hkId: { idNum, checksum } }
        store.dispatch(bankAccountInformation({ loanAccountNo, ...bank }))
        goBack()
        navigate(ROUTES.ZolvaUploadBankProof)
      },
      secondaryBtnTitle: t('popup_secondaryBtnTitle'),
      secondaryBtnOnClick: goBack,
    })
  }
  return (
    <FormContainer form={form} onSubmit={review} footer={<FormFooter showHints={false} />}>
      <AutoPayServiceFrom />
    </FormContainer>
  )
}
