import type { DECLARATION_FORM } from '@/core/tables/formNames'
import { CheckBox } from '@/forms/checks/CheckBox'
import { CheckBoxOption } from '@/forms/checks/CheckBoxOption'
import { OptionGroup } from '@/forms/checks/OptionGroup'
import type { OptionValue } from '@/forms/checks/useOption'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormSection } from '@/forms/kit/FormSection'
import { useFieldValue } from '@/forms/useForm'
import { useTexts } from '@/i18n/translator'
import { RelativeSection } from './RelativeSection'

/** Shows the questions whether the applicant has a relationship with the lender's staff, and which. */
export function DeclarationForm() {
  const t = useTexts(['declaration', 'common'])
  const form = useFormContext<FormValues[typeof DECLARATION_FORM]>()
  const isRelated = useFieldValue(form, 'anyRelatives')
  const relationship = useFieldValue(form, 'formerEmployee')

  // When these two functions are called, the form already has the new answer. `isRelated` and `relationship` are still
  // the old ones, because they are the values of the last render.
  function changeIsRelated(next: OptionValue) {
    if (next === isRelated) return
    form.setValue('promise', false)
    form.setValue('formerEmployee', '')
    form.setValue('relatives', [])
  }
  function changeRelationship(next: OptionValue) {
    if (next === relationship) return
    const isDirector = next === 'director'
    form.setValue('relatives', isDirector ? [{ name: '', type: '' }] : [])
    if (isDirector) form.goToField('relatives.0.name')
  }

  const isRelatedProps = { unselect: false, onPressOption: changeIsRelated }
  const relationshipProps = { unselect: false, onPressOption: changeRelationship }
  return (
    <FormSection>
      <OptionGroup isHeading name="anyRelatives" label={t('form_header_relationship')}>
        <CheckBoxOption name="anyRelatives" value="Y" label={t('common:Y')} {...isRelatedProps} />
        <CheckBoxOption name="anyRelatives" value="N" label={t('common:N')} {...isRelatedProps} />
      </OptionGroup>
      {isRelated === 'Y' && (
        <OptionGroup name="formerEmployee" label={t('form_employee_name')}>
          <CheckBoxOption name="formerEmployee" value="staff" label={t('staff')} {...relationshipProps} />
          <CheckBoxOption name="formerEmployee" value="director" label={t('director')} {...relationshipProps} />
        </OptionGroup>
      )}
      {isRelated === 'Y' && relationship === 'director' && <RelativeSection />}
      {isRelated === 'N' && <CheckBox name="promise" label={t('form_promise')} labelSize={12} />}
    </FormSection>
  )
}
