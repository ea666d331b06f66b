import { useState } from 'react'
import { setZolvaResidentialInfo } from '@/account/zolvaSlice'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ZOLVARESIDENTIAL_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { ZolvaResidentialSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { ResidentialForm } from './ResidentialForm'

/** Shows the form for a new address, a new home phone number, or both. */
export function ZolvaResidential() {
  const t = useTexts('zolva')
  const [addressFormShow, setAddressFormShow] = useState(false)
  const form = useForm({ formId: ZOLVARESIDENTIAL_FORM, schema: ZolvaResidentialSchema(addressFormShow) })
  return (
    <FormContainer
      form={form}
      onSubmit={home => {
        store.dispatch(setZolvaResidentialInfo(home))
        navigate(ROUTES.ResidentialSubmit)
      }}
      onInvalid={({ residentialPhoneNo }) => {
        // Opens the address section if the errors are there. A missing phone number causes errors there too, although
        // the customer needn't enter an address.
        if (!residentialPhoneNo) setAddressFormShow(true)
      }}
      footer={<FormFooter stepLabel={t('document_submission')} />}
    >
      <ResidentialForm addressFormShow={addressFormShow} setAddressFormShow={setAddressFormShow} />
    </FormContainer>
  )
}
