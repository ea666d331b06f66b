import { useEffect, useRef } from 'react'
import type { TextInput } from 'react-native'
import type { CONTACT_FORM } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { MobileInput } from '@/forms/inputs/MobileInput'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { EmailSection } from '@/shared/email/EmailSection'
import { Consents } from './Consents'

type ContactValues = FormValues[typeof CONTACT_FORM]

/**
 * Shows the fields for the mobile number and the e-mail address, and the consents. `isEdit` hides the consents and
 * locks the number.
 */
export function MobileVerificationForm({ isEdit = false }: { isEdit?: boolean }) {
  const t = useTexts('mobileVerification')
  const { goToField } = useFormContext<ContactValues>()
  useEffect(() => (isEdit ? undefined : goToField('mobilePhoneNo')), [isEdit, goToField])
  return (
    <>
      <FormSection>
        {!isEdit && <FormHeading text={t('form_header')} />}
        <ContactFields disabled={isEdit} />
      </FormSection>
      {!isEdit && <Consents />}
    </>
  )
}

/**
 * Shows the fields for the mobile number and the e-mail address. `disabled` locks only the number. After its eighth
 * digit, the e-mail address gets the focus.
 */
export function ContactFields({ disabled = false }: { disabled?: boolean }) {
  const t = useTexts('mobileVerification')
  const email = useRef<TextInput>(null)
  const focusEmail = () => email.current?.focus()
  return (
    <>
      <MobileInput
        name="mobilePhoneNo"
        label={t('form_mobile_label')}
        disabled={disabled}
        onChangeText={digits => digits.length === 8 && focusEmail()}
        onSubmitEditing={focusEmail}
      />
      <EmailSection ref={email} selectEmailCallback={() => email.current?.blur()} />
    </>
  )
}
