/*
 * Edits two separate forms on one screen: the occupation form belongs to the outer container, and
 * the employer form is nested in it. The chosen status decides whether the nested form is shown
 * and whether its values are kept. On submit, `saveEdit` receives one `updateForm` that covers
 * both forms, so callers can pass either the real form names or the working copies.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { showEmploymentStatusListViewSelector } from '@/application/idvSlice'
import { checkShouldShowEmploymentDetail } from '@/core/helpers/formats'
import { useAppSelector } from '@/core/store'
import type * as forms from '@/core/tables/formNames'
import { Form } from '@/forms/Form'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm, useFieldValue } from '@/forms/useForm'
import { employmentInfoSchema, OccupationSchema } from '@/forms/validation'
import { saveEdit } from '../saveEdit'
import { EmploymentForm } from './EmploymentForm'
import { OccupationForm } from './OccupationForm'

type EmploymentEditorProps = {
  occupationForm: typeof forms.OCCUPATION_FORM | typeof forms.OCCUPATION_FORM_TEMP
  employmentForm: typeof forms.EMPLOYMENT_FORM | typeof forms.EMPLOYMENT_FORM_TEMP
  /** Called after both forms were stored. */
  onSave?: () => void
  footer: ReactNode
}

/**
 * Shows the forms for the occupation and the employer on one screen. Both are stored only when the button is pressed.
 */
export function EmploymentEditor({ occupationForm, employmentForm, onSave, footer }: EmploymentEditorProps) {
  // With `updateOnBlur: false` on both forms, leaving a field doesn't store it. Storing is left to
  // `updateForm` below.
  const occupation = useForm({ formId: occupationForm, schema: OccupationSchema, updateOnBlur: false })
  const employer = useForm({ formId: employmentForm, schema: employmentInfoSchema, updateOnBlur: false })
  const isList = useAppSelector(showEmploymentStatusListViewSelector)
  // This follows the field's current value and not the stored one, so the employer fields appear
  // or disappear as soon as another status is chosen.
  const hasEmployer = checkShouldShowEmploymentDetail(useFieldValue(occupation, 'employmentStatus'))
  function updateForm() {
    occupation.updateForm()
    employer.updateForm()
    onSave?.()
  }
  return (
    <FormContainer form={occupation} onSubmit={() => saveEdit({ updateForm })} footer={footer}>
      <OccupationForm
        onPressEmploymentStatus={status => {
          // `updateForm` stores the employer form even while it is hidden. Emptying it here keeps
          // the old employer from being stored next to a status that has none.
          if (!checkShouldShowEmploymentDetail(status)) employer.reset({})
        }}
      />
      {hasEmployer && !isList && (
        <Form form={employer}>
          <View style={styles.employer}>
            <EmploymentForm isEdit />
          </View>
        </Form>
      )}
    </FormContainer>
  )
}

const styles = StyleSheet.create({
  employer: { marginTop: 24 },
})
