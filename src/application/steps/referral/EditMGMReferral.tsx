import { store, useAppSelector } from '@/core/store'
import { HKID_FORM, MGM_FORM } from '@/core/tables/formNames'
import { formStore } from '@/forms/formStore'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm, useValue } from '@/forms/useForm'
import { mgmSchema } from '@/forms/validation'
import type { HkidInfo } from '@/core/records/application'
import { validateReferralCode, validateReferralCodeSelector } from '@/referral/mgm/mgmSlice'
import { saveEdit } from '../saveEdit'
import { MGMForm } from './MGMForm'

function readCustomerId() {
  const { hkid } = (formStore.getState()[HKID_FORM]?.values ?? {}) as HkidInfo
  return hkid?.idNum && hkid.checksum ? `${hkid.idNum}-${hkid.checksum}` : undefined
}

export function EditMGMReferral() {
  const form = useForm({ formId: MGM_FORM, schema: mgmSchema, updateOnBlur: false })
  const code = useValue(form, 'referralCode')
  const { isValid, isLoading } = useAppSelector(validateReferralCodeSelector)
  const customerId = readCustomerId()
  const save = () => saveEdit(form)
  return (
    <FormContainer
      form={form}
      paddingForTablet={false}
      onSubmit={({ referralCode }) =>
        referralCode
          ? store.dispatch(validateReferralCode({ referralCode, customerId, successCallback: save }))
          : save()
      }
      footer={<EditFooter disabled={!!code && (isLoading || !isValid)} />}
    >
      <MGMForm customerId={customerId} />
    </FormContainer>
  )
}
