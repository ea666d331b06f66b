/*
 * Lets the sender check the branch and reference number of the step before, and takes the contact
 * details below them. Both parts work on the surrounding form, which `DocumentSubmissionContact`
 * provides together with the captcha. The header only reads from it, while the fields of the card
 * write to it under their names. The upload screen later picks up these values by the same names.
 */
import { useEffect, useRef } from 'react'
import { View, type TextInput } from 'react-native'
import { branchesSelector } from '@/core/reference/optionSlice'
import { useAppSelector } from '@/core/store'
import type { DOC_SUBMISSION_FORM } from '@/core/tables/formNames'
import { CheckBoxOption } from '@/forms/checks/CheckBoxOption'
import { OptionGroup } from '@/forms/checks/OptionGroup'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { IDInput } from '@/forms/inputs/IDInput'
import { MobileInput } from '@/forms/inputs/MobileInput'
import { useFieldValue } from '@/forms/useForm'
import { useLanguage, useTexts, type TextKey } from '@/i18n/translator'
import { ReadOnlyValue } from '@/shared/rows/ReadOnlyValue'
import { makeStyle } from '@/ui/dimensions'

type Values = FormValues[typeof DOC_SUBMISSION_FORM]

/**
 * `value` is stored in the form and later sent as `bestContactTime`, so it stays the same in both
 * languages. Only `label` is translated.
 */
const TIMES = [
  { value: '09:00-13:59', label: 'documentSubmission:contact_time_1' },
  { value: '14:00-16:59', label: 'documentSubmission:contact_time_2' },
  { value: '17:00-19:00', label: 'documentSubmission:contact_time_3' },
  { value: 'Other time', label: 'documentSubmission:other_time' },
] as const satisfies { value: string; label: TextKey }[]

const LONGEST_NAME = 44
const NOTHING = 'N/A'

/** Shows the fields for the sender's name, identity card, phone number and best time to call. */
export const DocumentSubmissionContactForm = () => (
  <>
    <ContactFormHeader />
    <ContactCard />
  </>
)

/** Shows the branch and the reference number from the screen before. */
function ContactFormHeader() {
  const t = useTexts('documentSubmission')
  const style = useStyle()
  // The store keeps a list of branches for each language, so the name follows the current language
  // although the form holds only the code.
  const branches = useAppSelector(branchesSelector)[useLanguage()]
  // The fallback to an empty object covers a form without `branchAndRefNo`. Both rows then show
  // `NOTHING`.
  const { branchId, referenceNumber } = useFieldValue(useFormContext<Values>(), 'branchAndRefNo') ?? {}
  // No branch is found if only a reference number was given, or if the list lacks the code. The
  // row shows "N/A" in both cases.
  const branch = branches.find(({ branchCode }) => branchCode === branchId)
  return (
    <View style={style.facts}>
      <View collapsable={false} style={style.fact}>
        <ReadOnlyValue label={t('form_branch_label')} value={branch?.name || NOTHING} />
      </View>
      <View collapsable={false} style={style.fact}>
        <ReadOnlyValue label={t('form_ref_no_label')} value={referenceNumber || NOTHING} />
      </View>
    </View>
  )
}

function ContactCard() {
  const t = useTexts('documentSubmission')
  const { goToField } = useFormContext<Values>()
  // The refs let the keyboard's submit key lead from the name to the identity card and on to the
  // phone number, past the contact times, which need no keyboard. The name field uses
  // `submitBehavior="submit"`, so it doesn't lose focus by itself and the keyboard stays open for
  // the next field.
  const hkid = useRef<TextInput>(null)
  const mobile = useRef<TextInput>(null)
  // Puts the focus on the name when the card appears. It would jump back there whenever
  // `goToField` became a new function, so that function has to stay the same between renders.
  useEffect(() => goToField('customerName'), [goToField])
  return (
    <>
      <FormInput
        name="customerName"
        label={t('form_name_label')}
        autoCapitalize="words"
        maxLength={LONGEST_NAME}
        submitBehavior="submit"
        onSubmitEditing={() => hkid.current?.focus()}
      />
      <IDInput ref={hkid} name="hkid" label={t('form_hkid_label')} onSubmitEditing={() => mobile.current?.focus()} />
      <OptionGroup name="bestContactTime" label={t('form_best_contact_time_label')}>
        {TIMES.map(({ value, label }) => (
          <CheckBoxOption key={value} name="bestContactTime" value={value} label={t(label)} />
        ))}
      </OptionGroup>
      <MobileInput ref={mobile} name="contactNo" label={t('form_mobile_no_label')} />
    </>
  )
}

const useStyle = makeStyle(() => ({
  facts: { flexDirection: 'row', gap: 16, marginBottom: 24 },
  fact: { flex: 1 },
}))
