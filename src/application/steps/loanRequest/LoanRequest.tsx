import { useEffect, useRef, useState } from 'react'
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { detectIamSmartApp } from '@/application/iamSmart/detectIamSmartApp'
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
import { checkIdentityService } from '../identityCheck'
import { openStepAfterLoanRequest } from './openStepAfterLoanRequest'

/** Shows the step for the loan amount and the number of months. */
export function LoanRequest() {
  const t = useTexts()
  const form = useForm({ formId: LOAN_FORM, schema: loanInformationSchema })
  const isAccountHolder = useAppSelector(isApplicantLoggedInSelector)
  const isIdvSkipped = useAppSelector(skipIdvSelector)
  const [isScrollable, setScrollable] = useState(true)
  const idvCheck = useRef<Promise<boolean>>(undefined)

  useEffect(() => {
    void detectIamSmartApp()
    idvCheck.current = checkIdentityService()
  }, [])

  const next = isAccountHolder ? 'expenses' : isIdvSkipped ? 'hkid_info' : 'hkid_verification'
  return (
    <FormContainer
      form={form}
      // If the button is pressed before the lender has answered, this waits for the answer.
      onSubmit={async () => {
        const isHere = trackCurrentScreen()
        const isIdvDown = !(await idvCheck.current)
        if (isHere()) openStepAfterLoanRequest(isIdvDown)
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
