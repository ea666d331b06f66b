import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { getFormProgress } from '@/core/helpers/sections'
import { navigate } from '@/core/navigation'
import type { HkidValue } from '@/core/records/application'
import { useAppSelector } from '@/core/store'
import { STL_APPLICATION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import type { FormValues } from '@/forms/formValues'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { stlApplicationSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import type { LoanOfferResult } from '@/offer/online/offerReplies'
import { loanOfferResultSelector } from '@/offer/online/stlSlice'
import { BankAccountInfoForm } from './BankAccountInfoForm'
import { ReviewInfoPopupContent } from './ReviewInfoPopupContent'

type BankAccount = FormValues[typeof STL_APPLICATION_FORM]

/** Asks for the bank account to which the loan is paid, and how it will be repaid. */
export function BankAccountInfo() {
  const t = useTexts()
  const offer = useAppSelector(loanOfferResultSelector)
  const form = useForm({ formId: STL_APPLICATION_FORM, schema: stlApplicationSchema })
  const { getValues, setValue, updateForm } = form

  useFocusEffect(
    useCallback(() => {
      const known = missingIn(getValues(), offer)
      for (const name of Object.keys(known) as (keyof BankAccount)[]) setValue(name, known[name])
    }, [getValues, setValue, offer]),
  )

  function review() {
    updateForm()
    navigate(ROUTES.PopUp, {
      header: t('loanOffer:form_review_info_title'),
      children: () => <ReviewInfoPopupContent />,
      showCloseIcon: true,
    })
  }
  return (
    <FormContainer
      form={form}
      onSubmit={review}
      footer={
        <FormFooter keyboardFirst progress={getFormProgress({ current: 2 })} stepLabel={t('document_submission')} />
      }
    >
      <BankAccountInfoForm />
    </FormContainer>
  )
}

/** What the lender knows already. Whatever the customer has entered stays. */
function missingIn(values: BankAccount, offer: LoanOfferResult): BankAccount {
  const { bankAcctHolder, customerId, repaymentMethod, bankName, bankCode } = offer
  return {
    ...(!values.englishName && bankAcctHolder && { englishName: bankAcctHolder }),
    ...(!values.hkid?.idNum && customerId && { hkid: splitCustomerId(customerId) }),
    ...(!values.repaymentMethod && repaymentMethod && { repaymentMethod }),
    // The code of another bank is the customer's to fill in.
    ...(!values.bankName && bankName && { bankName, bankCode }),
  }
}

/** A123456(3) */
const splitCustomerId = (customerId: string): HkidValue => ({
  idNum: customerId.slice(0, -3),
  checksum: customerId.at(-2) ?? '',
})
