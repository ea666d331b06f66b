import { toCustomerId } from '@/core/helpers/formats'
import { store, useAppSelector } from '@/core/store'
import { HKID_FORM, MGM_FORM } from '@/core/tables/formNames'
import { formStore } from '@/forms/formStore'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm, useFieldValue } from '@/forms/useForm'
import { mgmSchema } from '@/forms/validation'
import { validateReferralCode, validateReferralCodeSelector, validateReferralCodeSuccess } from '@/core/mgmSlice'
import { saveEdit } from '../saveEdit'
import { MGMForm } from './MGMForm'

/** Shows the friend's referral code, to change it from the preview. */
export function EditMGMReferral() {
  const form = useForm({ formId: MGM_FORM, schema: mgmSchema, updateOnBlur: false })
  const code = useFieldValue(form, 'referralCode')
  const { isValid, isLoading } = useAppSelector(validateReferralCodeSelector)
  const customerId = toCustomerId(formStore.getState()[HKID_FORM]?.values?.hkid)
  const save = () => saveEdit(form)
  return (
    <FormContainer
      form={form}
      paddingForTablet={false}
      onSubmit={({ referralCode }) => {
        if (referralCode)
          return store.dispatch(validateReferralCode({ referralCode, customerId, successCallback: save }))
        store.dispatch(validateReferralCodeSuccess(undefined))
        save()
      }}
      footer={<EditFooter disabled={!!code && (isLoading || !isValid)} />}
    >
      <MGMForm customerId={customerId} />
    </FormContainer>
  )
}
