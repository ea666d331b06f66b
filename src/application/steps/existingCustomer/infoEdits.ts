import { isDirtySelector, removeFieldIsDirty } from '@/application/customer/customerSlice'
import { checkShouldShowEmploymentDetail } from '@/core/helpers/formats'
import { goBack, navigate, popTo } from '@/core/navigation'
import { store } from '@/core/store'
import { shortFormForExistingCustomer } from '@/core/tables/choices'
import { EXISTING_CUSTOMER_INFO_MAPPER } from '@/core/tables/customers'
import * as forms from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { formStore, SET_FORM } from '@/forms/formStore'
import type { FormId } from '@/forms/formValues'

const { MARITAL, RESIDENTIAL, EMPLOYMENT } = EXISTING_CUSTOMER_INFO_MAPPER

type FormPair = readonly [workingCopy: FormId, form: FormId]

const INFO_STEPS = {
  [MARITAL]: ROUTES.MaritalStatus,
  [RESIDENTIAL]: ROUTES.Residential,
  [EMPLOYMENT]: ROUTES.Occupation,
} as const

/**
 * The forms of each detail. Its step edits the working copy. The application's own form gets the update only when all
 * updates are saved.
 */
const INFO_FORMS: Record<InfoId, readonly [FormPair, ...FormPair[]]> = {
  [MARITAL]: [[forms.MARITAL_FORM_TEMP, forms.MARITAL_FORM]],
  [RESIDENTIAL]: [[forms.RESIDENTIAL_FORM_TEMP, forms.RESIDENTIAL_FORM]],
  [EMPLOYMENT]: [
    [forms.OCCUPATION_FORM_TEMP, forms.OCCUPATION_FORM],
    [forms.EMPLOYMENT_FORM_TEMP, forms.EMPLOYMENT_FORM],
  ],
}

/** The id of a detail that existing customers can update, as in `EXISTING_CUSTOMER_INFO_MAPPER`. */
export type InfoId = (typeof shortFormForExistingCustomer)[number]['id']
const INFO_IDS: readonly InfoId[] = shortFormForExistingCustomer.map(({ id }) => id)

const isChanged = (id: InfoId) => isDirtySelector(store.getState()).includes(id)
const readForm = (form: FormId) => formStore.getState()[form]?.values ?? {}
const isEmpty = (form: FormId) => JSON.stringify(readForm(form)) === '{}'
const writeForm = (form: FormId, values: object) =>
  formStore.dispatch({ type: SET_FORM, payload: { id: form, data: { values, errors: {} } } })

/**
 * Opens the screen where an existing customer updates one detail, such as the home address. The screen edits a working
 * copy, which starts with the earlier update if there is one. Also clears the application's form of each detail
 * that the customer hasn't updated, because the lender must get only updates.
 */
export function openInfoEditor(id: InfoId) {
  for (const infoId of INFO_IDS) {
    const isCopyEmpty = INFO_FORMS[infoId].every(([copy]) => isEmpty(copy))
    for (const [copy, form] of INFO_FORMS[infoId]) {
      if (!isChanged(infoId)) writeForm(form, {})
      else if (isCopyEmpty) writeForm(copy, readForm(form))
    }
  }
  navigate(INFO_STEPS[id], { isEdit: true })
}

/**
 * Copies the updated details from their working copies to the application, and returns to the preview. Only details
 * that were marked with `setFieldIsDirty` count as updated.
 */
export function saveInfoEdits() {
  for (const [copy, form] of INFO_IDS.filter(isChanged).flatMap(id => INFO_FORMS[id])) {
    if (!isEmpty(copy)) writeForm(form, readForm(copy))
  }
  const { employmentStatus } = formStore.getState()[forms.OCCUPATION_FORM]?.values ?? {}
  if (isChanged(EMPLOYMENT) && !checkShouldShowEmploymentDetail(employmentStatus)) writeForm(forms.EMPLOYMENT_FORM, {})
  popTo(ROUTES.Preview, { fromRoute: ROUTES.ExistingCustomerUpdate })
}

/** Discards the updates that weren't saved with `saveInfoEdits`, and returns to the previous screen. */
export function discardInfoEdits() {
  for (const id of INFO_IDS) {
    const [[, form]] = INFO_FORMS[id]
    if (isEmpty(form)) store.dispatch(removeFieldIsDirty(id))
    INFO_FORMS[id].forEach(([copy]) => writeForm(copy, {}))
  }
  goBack()
}
