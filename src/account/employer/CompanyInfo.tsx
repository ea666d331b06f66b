import { useEffect } from 'react'
import { forgetFiles } from '@/account/changes/ProofPage'
import { activeAccountSelector, companyInfoSelector, setECompany } from '@/account/zolvaSlice'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useOwnForm } from '@/forms/useForm'
import { zolvaCompanyInfoSchema } from '@/forms/validation'
import { findProof, toCompanyInfo, type CompanyForm } from './employment'
import { CompanyInfoForm } from './CompanyInfoForm'

const NOTHING: CompanyForm = {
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

/** The customer works elsewhere, earns something else, or has stopped working. */
export function CompanyInfo() {
  const form = useOwnForm<CompanyForm>({ schema: zolvaCompanyInfoSchema, initialValues: NOTHING })
  useEffect(forgetFiles, [])

  function goOn(values: CompanyForm) {
    const company = toCompanyInfo(values)
    // Whoever comes back and changes the status is asked for other documents.
    if (findProof(company) !== findProof(companyInfoSelector(store.getState()))) forgetFiles()
    store.dispatch(setECompany({ ...company, accountDetail: activeAccountSelector(store.getState())?.account }))
    navigate(ROUTES.CompanySubmit)
  }
  return (
    <FormContainer form={form} onSubmit={goOn} footer={<FormFooter showHints={false} />}>
      <CompanyInfoForm />
    </FormContainer>
  )
}
