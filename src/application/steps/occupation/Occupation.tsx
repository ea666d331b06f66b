/*
 * Decides by the route parameter between the normal occupation step and the update for existing
 * customers. The normal step has two phases: first a list of statuses, where the footer button
 * accepts the selected one, then the whole form, where it submits. The status also decides the way
 * on: with an employer the next step is the employer form, without one it is the preview.
 */
import { useRoute } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { showEmploymentStatusListViewSelector } from '@/application/idvSlice'
import { checkShouldShowEmploymentDetail } from '@/core/helpers/formats'
import { getFormProgress } from '@/core/helpers/sections'
import { navigate, type RouteParams } from '@/core/navigation'
import type { ApplicationForms } from '@/core/records/application'
import { useAppSelector } from '@/core/store'
import { EMPLOYMENT_FORM, OCCUPATION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { formStore, UPDATE_FORM } from '@/forms/formStore'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm, useFieldValue } from '@/forms/useForm'
import { OccupationSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { saveStep } from '../saveStep'
import { hideEmploymentStatusList, OccupationForm, type OccupationFormHandle } from './OccupationForm'
import { UpdateEmployment } from './UpdateEmployment'

function save(occupationValues: ApplicationForms['occupationValues']) {
  const hasEmployer = checkShouldShowEmploymentDetail(occupationValues.employmentStatus)
  // An earlier choice may have left employer details in the form store. They are cleared before
  // the step is saved, because the employer step is skipped and the applicant couldn't correct
  // them there.
  if (!hasEmployer) formStore.dispatch({ type: UPDATE_FORM, payload: { id: EMPLOYMENT_FORM, data: { values: {} } } })
  saveStep({ stepName: ROUTES.Occupation, values: { occupationValues } })
  navigate(hasEmployer ? ROUTES.EmploymentInfo : ROUTES.Preview)
}

/**
 * Declaration merging adds this route's parameters to the interface in the navigation module, so
 * each screen can declare its own.
 */
declare module '@/core/navigation' {
  interface RouteParams {
    /** `isEdit`: an existing customer updates the occupation that the lender knows. */
    Occupation: { isEdit?: boolean } | undefined
  }
}

/** Shows the step for the occupation, or the form in which an existing customer updates it. */
export function Occupation() {
  // `useRoute` doesn't know which screen it is in, hence the cast. The parameters can be
  // undefined, and then the normal step is shown.
  const params = useRoute().params as RouteParams['Occupation']
  return params?.isEdit ? <UpdateEmployment /> : <OccupationStep />
}

function OccupationStep() {
  const t = useTexts()
  const form = useForm({ formId: OCCUPATION_FORM, schema: OccupationSchema })
  const body = useRef<OccupationFormHandle>(null)
  const isList = useAppSelector(showEmploymentStatusListViewSelector)
  const hasEmployer = checkShouldShowEmploymentDetail(useFieldValue(form, 'employmentStatus'))
  useEffect(() => {
    // Preselects a status so that the button can accept it without a press on the list. A status
    // that is already in the form stays as it is.
    if (!form.getValue('employmentStatus')) form.setValue('employmentStatus', 'employedFT')
  }, [form])

  // Accepts the status that is already selected, so `changeStatus` in `OccupationForm` doesn't
  // run. The list must be hidden first, because the field that owns the sheet is rendered only in
  // the whole form. `openOccupationPopUp` then waits briefly for that render, and opens nothing if
  // no choice is missing.
  function acceptStatus() {
    hideEmploymentStatusList()
    if (hasEmployer) body.current?.openOccupationPopUp()
  }
  return (
    <FormContainer
      form={form}
      onSubmit={save}
      footer={
        <FormFooter
          keyboardFirst
          skips={isList}
          onPress={isList ? acceptStatus : undefined}
          progress={getFormProgress({ current: 10 })}
          stepLabel={t(hasEmployer ? 'occupation:company_details' : 'preview')}
        />
      }
    >
      <OccupationForm ref={body} />
    </FormContainer>
  )
}
