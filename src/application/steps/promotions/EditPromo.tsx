import { validatePromoCode, validatePromoCodeSuccess, validPromoCodeSelector } from '@/application/idvSlice'
import { store, useAppSelector } from '@/core/store'
import { PROMO_FORM } from '@/core/tables/formNames'
import { EditFooter } from '@/forms/kit/EditFooter'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm, useFieldValue } from '@/forms/useForm'
import { promotionsSchema } from '@/forms/validation'
import { saveEdit } from '../saveEdit'
import { PromotionsForm } from './PromotionsForm'

/** Shows the promotion code, to change it from the preview. */
export function EditPromo() {
  const form = useForm({ formId: PROMO_FORM, schema: promotionsSchema, updateOnBlur: false })
  const code = useFieldValue(form, 'promoCode')
  const result = useAppSelector(validPromoCodeSelector)
  const isRefused = !!result && result.resultStatus === 'invalid'
  const save = () => saveEdit(form)
  return (
    <FormContainer
      form={form}
      onSubmit={({ promoCode }) => {
        if (promoCode) return store.dispatch(validatePromoCode({ promoCode, successCallback: save }))
        store.dispatch(validatePromoCodeSuccess(false))
        save()
      }}
      // It stays enabled during a check, because the loading overlay blocks all presses.
      footer={<EditFooter disabled={!!code && isRefused} />}
    >
      <PromotionsForm />
    </FormContainer>
  )
}
