/*
 * Starts a document submission from the menu by taking a branch, a reference number or both. The
 * values go into the form with the id `DOC_SUBMISSION_FORM`, which the contact and upload screens
 * open under the same id, so what is entered here is sent at the last step. Picking a branch moves
 * the focus on to the reference number. The footer button then either shows an alert or submits,
 * and a valid submit leads to the contact screen.
 */
import { useEffect, useRef } from 'react'
import DocumentsAnimation from '@/assets/animations/DocumentsAnimation.json'
import { navigate } from '@/core/navigation'
import { DOC_SUBMISSION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useForm } from '@/forms/useForm'
import { documentSubmissionStep1Schema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { showAlert } from '@/core/alerts'
import { useBranches } from '@/shared/address/useBranches'
import { DocumentsHeaderAnimation } from '../DocumentsHeaderAnimation'

/** Asks which branch or application the documents are for. One of them is enough. */
export function BranchAndRefNo() {
  const form = useForm({ formId: DOC_SUBMISSION_FORM, schema: documentSubmissionStep1Schema })
  // Runs only after a submit without errors. The footer handles the case that both fields are
  // empty before it submits.
  function goOn() {
    dismissKeyboard()
    // Deferred, because a field that loses focus cleans up its text first.
    setTimeout(() => navigate(ROUTES.DocumentSubmissionContact))
  }
  // An error on `branchAndRefNo` itself is answered with an alert, and `submit` isn't called then.
  // Other errors are left to `submit`, which shows them at their fields.
  return (
    <FormContainer
      form={form}
      onSubmit={goOn}
      footer={
        <FormFooter showHints={false} onPress={() => (form.getErrors().branchAndRefNo ? showEmpty() : form.submit())} />
      }
    >
      <DocumentsHeaderAnimation source={DocumentsAnimation} />
      <FormSection>
        <BranchAndRefNoForm />
      </FormSection>
    </FormContainer>
  )
}

const showEmpty = () =>
  showAlert({
    header: 'documentSubmission:error_branch_and_ref_no_empty_header',
    message: 'documentSubmission:error_branch_and_ref_no_empty',
    primaryBtnTitle: 'documentSubmission:error_branch_and_ref_no_empty_button',
  })

function BranchAndRefNoForm() {
  const t = useTexts('documentSubmission')
  const { goToField } = useFormContext<FormValues[typeof DOC_SUBMISSION_FORM]>()
  return (
    <>
      <BranchDropdown onPicked={() => goToField('branchAndRefNo.referenceNumber')} />
      <FormInput
        name="branchAndRefNo.referenceNumber"
        label={t('form_ref_no_label')}
        autoCapitalize="characters"
        autoCorrect={false}
      />
    </>
  )
}

/** Shows the field for the branch. Its list opens together with the screen, if the branches are loaded. */
function BranchDropdown({ onPicked }: { onPicked: () => void }) {
  const t = useTexts('documentSubmission')
  const { branches, load } = useBranches()
  const sheet = useRef<DropdownHandle>(null)

  // `useRef` keeps only the value of the first render. If the branches arrive later, this stays
  // undefined and the list doesn't open by itself while the customer may already be typing.
  const first = useRef(branches.length ? () => sheet.current?.openPopUp() : undefined)
  // Waits for the effect because `sheet.current` is null until the dropdown is mounted. Clearing
  // the ref makes the opening happen once, even if React runs the effect again.
  useEffect(() => {
    first.current?.()
    first.current = undefined
  }, [])
  // The form stores the `branchCode` of the picked branch as `branchId`. The contact screen finds
  // the branch's name by the same key, so both places must change together.
  return (
    <FormDropdown
      ref={sheet}
      name="branchAndRefNo.branchId"
      label={t('form_branch_label')}
      data={branches}
      pickerLabelKey="name"
      pickerValueKey="branchCode"
      multiStep
      onPress={load}
      onPressSingleItem={onPicked}
    />
  )
}
