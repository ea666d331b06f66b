import { useEffect, useRef, useState } from 'react'
import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { findIamSmart } from '@/application/iamSmart/findIamSmart'
import { skipIdvSelector } from '@/application/idvSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { trackCurrentScreen } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { LOAN_FORM } from '@/core/tables/formNames'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { loanInformationSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { LoanRequestForm } from '@/shared/loanRequest/LoanRequestForm'
import { askIdentityService } from '../identityCheck'
import { goOnFromLoanRequest } from './nextStep'

/** Shows the step for the loan amount and the number of months. */
export function LoanRequest() {
  const t = useTexts()
  const form = useForm({ formId: LOAN_FORM, schema: loanInformationSchema })
  const isAccountHolder = useAppSelector(isAccountHolderSelector)
  const isIdvSkipped = useAppSelector(skipIdvSelector)
  const [isScrollable, setScrollable] = useState(true)
  const idvCheck = useRef<Promise<boolean>>(undefined)

  useEffect(() => {
    void findIamSmart()
    idvCheck.current = askIdentityService()
  }, [])

  const next = isAccountHolder ? 'expenses' : isIdvSkipped ? 'hkid_info' : 'hkid_verification'
  return (
    <FormContainer
      form={form}
      // If the button is pressed before the lender has answered, this waits for the answer.
      onSubmit={async () => {
        const isHere = trackCurrentScreen()
        const isIdvDown = !(await idvCheck.current)
        if (isHere()) goOnFromLoanRequest(isIdvDown)
      }}
      scrollEnabled={isScrollable}
      paddingForTablet={false}
      footer={<FormFooter keyboardFirst progress={getFormProgress({ current: 3 })} stepLabel={t(next)} />}
    >
      <LoanRequestForm
        amountFieldName="loanAmount"
        repayTenorFieldName="repayTenor"
        otherTenorFieldName="othersTenor"
        setScrollable={setScrollable}
      />
    </FormContainer>
  )
}
