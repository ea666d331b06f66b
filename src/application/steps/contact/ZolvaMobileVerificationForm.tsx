import { useEffect } from 'react'
import { userInfoSelector } from '@/account/zolvaSlice'
import { useAppSelector } from '@/core/store'
import type { ZOLVA_CONTACT_FORM } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { IDInput } from '@/forms/inputs/IDInput'
import { Input } from '@/forms/inputs/Input'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { Consents } from './Consents'
import { ContactFields } from './MobileVerificationForm'

/**
 * Shows the fields for the identity card and contact details of a logged-in customer, and the consents. The name comes
 * from the account. `isEdit` shows only the name and the identity card.
 */
export function ZolvaMobileVerificationForm({ isEdit = false }: { isEdit?: boolean }) {
  const t = useTexts('mobileVerification')
  const holder = useAppSelector(userInfoSelector)
  const { goToField } = useFormContext<FormValues[typeof ZOLVA_CONTACT_FORM]>()
  useEffect(() => goToField('hkid'), [goToField])
  return (
    <>
      <FormSection>
        <FormHeading text={t('zolva_header')} />
        <Input
          label={t('form_name')}
          value={holder ? `${holder.surnameEn}, ${holder.givenNameEn}` : ''}
          editable={false}
        />
        <IDInput
          name="hkid"
          label={t('form_hkid')}
          onSubmitEditing={isEdit ? undefined : () => goToField('mobilePhoneNo')}
        />
        {!isEdit && <ContactFields />}
      </FormSection>
      {!isEdit && <Consents />}
    </>
  )
}
