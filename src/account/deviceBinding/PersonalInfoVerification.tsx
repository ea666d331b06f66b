import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { getAvailablePromoCode } from '@/application/idvSlice'
import { IdentityCheck } from '@/assets/pictures/IdentityCheck'
import { formatDateWithHyphen, formatHKID } from '@/core/helpers/formats'
import type { HkidValue } from '@/core/records/application'
import { store } from '@/core/store'
import { DEVICE_BINDING_PERSONAL_INFO_FORM } from '@/core/tables/formNames'
import { BirthDateInput } from '@/forms/inputs/BirthDateInput'
import { IDInput } from '@/forms/inputs/IDInput'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormProgressFooter, type FlowSteps } from '@/forms/kit/FormProgressFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useForm } from '@/forms/useForm'
import { deviceBindingPersonalInfoSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { useDimensions } from '@/ui/dimensions'

type PersonalInfoVerificationProps = {
  description: string
  /** The steps of the flow, for the progress bar. */
  progresses: FlowSteps
  /** Called with the identity card number and the date of birth, in the gateway's format. */
  onSubmit?: (custId: string, dob: string) => void
}

/** Shows a form for the identity card number and the date of birth. */
export function PersonalInfoVerification({ description, progresses, onSubmit }: PersonalInfoVerificationProps) {
  const t = useTexts('personalInfo')
  const { responsiveSize } = useDimensions()
  const form = useForm({
    formId: DEVICE_BINDING_PERSONAL_INFO_FORM,
    updateOnBlur: false,
    schema: deviceBindingPersonalInfoSchema,
  })
  const { goToField } = form

  useEffect(() => void store.dispatch(getAvailablePromoCode()), [])

  const hasBegun = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (!hasBegun.current) goToField('hkid')
      hasBegun.current = true
    }, [goToField]),
  )

  return (
    <FormContainer
      form={form}
      onSubmit={({ hkid, dob }) => {
        const { idNum, checksum } = hkid as HkidValue
        onSubmit?.(formatHKID(idNum + checksum), formatDateWithHyphen(dob))
      }}
      footer={<FormProgressFooter progresses={progresses} />}
    >
      <FormSection>
        <IdentityCheck height={responsiveSize(120)} style={styles.picture} />
        <FormHeading text={description} />
        <IDInput name="hkid" label={t('form_hkid_label')} onSubmitEditing={() => goToField('dob')} />
        <BirthDateInput name="dob" />
      </FormSection>
    </FormContainer>
  )
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', marginBottom: 8 },
})
