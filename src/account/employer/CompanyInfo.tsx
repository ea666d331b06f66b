import { useEffect } from 'react'
import { clearProofFiles } from '@/account/changes/ProofUploadScreen'
import { activeAccountSelector, companyInfoSelector, setECompany } from '@/account/zolvaSlice'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useLocalForm } from '@/forms/useForm'
import { zolvaCompanyInfoSchema } from '@/forms/validation'
import { getEmploymentProofType, toCompanyInfo, type CompanyForm } from './employment'
import { CompanyInfoForm } from './CompanyInfoForm'

const EMPTY_FORM: CompanyForm = {
  employmentStatus: '',
  monthlyIncome: '',
  companyName: '',
  officeTel: '',
  officeRoom: '',
  officeFloor: '',
  officeBlock: '',
  officeBuilding: '',
  officeStreetNo: '',
  officeStreet: '',
}

/** Shows the form for a new employer, income or employment status. */
export function CompanyInfo() {
  const form = useLocalForm<CompanyForm>({ schema: zolvaCompanyInfoSchema, initialValues: EMPTY_FORM })
  useEffect(clearProofFiles, [])

  function goOn(values: CompanyForm) {
    const company = toCompanyInfo(values)
    // Another employment status may need another kind of document.
    if (getEmploymentProofType(company) !== getEmploymentProofType(companyInfoSelector(store.getState())))
      clearProofFiles()
    store.dispatch(setECompany({ ...company, accountDetail: activeAccountSelector(store.getState())?.account }))
    navigate(ROUTES.CompanySubmit)
  }
  return (
    <FormContainer form={form} onSubmit={goOn} footer={<FormFooter showHints={false} />}>
      <CompanyInfoForm />
    </FormContainer>
  )
}
