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
import type { LoanOfferResult } from '@/offer/online/offerShapes'
import { loanOfferResultSelector } from '@/offer/online/stlSlice'
import { BankAccountInfoForm } from './BankAccountInfoForm'
import { ReviewInfoPopupContent } from './ReviewInfoPopupContent'

type BankAccount = FormValues[typeof STL_APPLICATION_FORM]

/** Asks for the bank account that the loan is paid into, and for the repayment method. */
export function BankAccountInfo() {
  const t = useTexts()
  const offer = useAppSelector(loanOfferResultSelector)
  const form = useForm({ formId: STL_APPLICATION_FORM, schema: stlApplicationSchema })
  const { getValues, setValue, updateForm } = form

  useFocusEffect(
    useCallback(() => {
      const known = findMissingValues(getValues(), offer)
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

/** Returns the values that the lender knows and the customer hasn't entered. */
function findMissingValues(values: BankAccount, offer: LoanOfferResult): BankAccount {
  const { bankAcctHolder, customerId, repaymentMethod, bankName, bankCode } = offer
  return {
    ...(!values.englishName && bankAcctHolder && { englishName: bankAcctHolder }),
    ...(!values.hkid?.idNum && customerId && { hkid: splitCustomerId(customerId) }),
    ...(!values.repaymentMethod && repaymentMethod && { repaymentMethod }),
    // The bank's code is filled in only together with its name. If the customer has chosen a bank, its code is theirs
    // to enter.
    ...(!values.bankName && bankName && { bankName, bankCode }),
  }
}

/** Splits a number such as A123456(3) into its parts. */
const splitCustomerId = (customerId: string): HkidValue => ({
  idNum: customerId.slice(0, -3),
  checksum: customerId.at(-2) ?? '',
})
