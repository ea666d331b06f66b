/*
 * Collects the two values that identify the applicant and hands them to `verifyApplicant`, which
 * carries on from there. One table of steps serves both this form's footer and the verification.
 * Meanwhile the screen asks whether the lender has promotions, since that answer is needed once
 * the application is taken over.
 */
import { useEffect, useRef } from 'react'
import type { TextInput } from 'react-native'
import { getAvailablePromoCode } from '@/application/idvSlice'
import { UnfinishedForm } from '@/assets/pictures/UnfinishedForm'
import { store, useAppSelector } from '@/core/store'
import { IDInput } from '@/forms/inputs/IDInput'
import { MobileInput } from '@/forms/inputs/MobileInput'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormProgressFooter, type FlowSteps } from '@/forms/kit/FormProgressFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useLocalForm } from '@/forms/useForm'
import { verifyInfoResumeApplicationSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { verifyApplicant } from './verifyApplicant'

/**
 * Length of a complete mobile number, at which the keyboard can go.
 */
const DIGITS_OF_A_NUMBER = 8

/**
 * Keyed by the name of the screen: this one is step 1, and the screen for the one-time password is
 * step 2. `nextStep` is the text key for what follows.
 */
const steps: FlowSteps = {
  VerifyInfoResumeApplication: { progress: 1, nextStep: 'common:otp_verification' },
  GenericOtp: { progress: 2, nextStep: 'common:resume_summary' },
}

/**
 * Asks for the applicant's identity card and mobile number, before an unfinished application is shown. The form is
 * emptied when a link to another applicant's application is followed.
 */
export const VerifyInfoResumeApplication = () => (
  <ApplicantForm key={useAppSelector(state => state.resumeApplication.resumeDeeplinkHashValue)} />
)

/**
 * The `key` above mounts this anew whenever the hash value changes, which drops the typed values
 * and sends the request for promotions again. `tellLender` also changes the value when it clears a
 * hash that was set.
 */
function ApplicantForm() {
  const t = useTexts()
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  // Lets the submit key of the identity card field move the focus on to the mobile number.
  const mobile = useRef<TextInput>(null)
  // The values belong to this mounted component, which is why a new `key` is enough to empty the
  // form.
  const form = useLocalForm({ schema: verifyInfoResumeApplicationSchema })
  // The application's promotion code is restored only if the lender has promotions.
  useEffect(() => void store.dispatch(getAvailablePromoCode()), [])
  return (
    <FormContainer
      form={form}
      onSubmit={applicant => void verifyApplicant(applicant, steps)}
      footer={<FormProgressFooter progresses={steps} />}
    >
      <FormSection style={style.section}>
        <UnfinishedForm height={responsiveSize(120)} style={style.picture} />
        <FormHeading text={t('resumeApplication:description').trim()} />
        <IDInput
          name="hkid"
          label={t('personalInfo:form_hkid_label')}
          onSubmitEditing={() => mobile.current?.focus()}
        />
        <MobileInput
          ref={mobile}
          name="mobileNo"
          label={t('mobileVerification:form_mobile_label')}
          onChangeText={digits => digits.length === DIGITS_OF_A_NUMBER && dismissKeyboard()}
          onSubmitEditing={dismissKeyboard}
        />
      </FormSection>
    </FormContainer>
  )
}

const useStyle = makeStyle(() => ({
  section: { paddingTop: 20 },
  picture: { alignSelf: 'center', marginBottom: 20 },
}))
