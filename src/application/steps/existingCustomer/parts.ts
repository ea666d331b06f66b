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

type Copy = readonly [workingCopy: FormId, form: FormId]

const STEPS = {
  [MARITAL]: ROUTES.MaritalStatus,
  [RESIDENTIAL]: ROUTES.Residential,
  [EMPLOYMENT]: ROUTES.Occupation,
} as const

/**
 * The forms of each detail. Its step edits the working copy. The application's own form changes only when all updates
 * are saved.
 */
const COPIES: Record<Part, readonly [Copy, ...Copy[]]> = {
  [MARITAL]: [[forms.MARITAL_FORM_TEMP, forms.MARITAL_FORM]],
  [RESIDENTIAL]: [[forms.RESIDENTIAL_FORM_TEMP, forms.RESIDENTIAL_FORM]],
  [EMPLOYMENT]: [
    [forms.OCCUPATION_FORM_TEMP, forms.OCCUPATION_FORM],
    [forms.EMPLOYMENT_FORM_TEMP, forms.EMPLOYMENT_FORM],
  ],
}

/** The id of a detail that existing customers can update, as in `EXISTING_CUSTOMER_INFO_MAPPER`. */
export type Part = (typeof shortFormForExistingCustomer)[number]['id']
const PARTS: readonly Part[] = shortFormForExistingCustomer.map(({ id }) => id)

const isChanged = (part: Part) => isDirtySelector(store.getState()).includes(part)
const read = (form: FormId) => formStore.getState()[form]?.values ?? {}
const isEmpty = (form: FormId) => JSON.stringify(read(form)) === '{}'
const write = (form: FormId, values: object) =>
  formStore.dispatch({ type: SET_FORM, payload: { id: form, data: { values, errors: {} } } })

/**
 * Opens the step that edits one detail, such as the home address. A detail that the customer has changed before starts
 * with the saved values, any other one empty.
 */
export function openPart(part: Part) {
  for (const id of PARTS) {
    const isFresh = COPIES[id].every(([copy]) => isEmpty(copy))
    for (const [copy, form] of COPIES[id]) {
      if (!isChanged(id)) write(form, {})
      else if (isFresh) write(copy, read(form))
    }
  }
  navigate(STEPS[part], { isEdit: true })
}

/** Copies the changed details to the application, and returns to the preview. */
export function saveParts() {
  for (const [copy, form] of PARTS.filter(isChanged).flatMap(id => COPIES[id])) {
    if (!isEmpty(copy)) write(form, read(copy))
  }
  const { employmentStatus } = formStore.getState()[forms.OCCUPATION_FORM]?.values ?? {}
  if (isChanged(EMPLOYMENT) && !checkShouldShowEmploymentDetail(employmentStatus)) write(forms.EMPLOYMENT_FORM, {})
  popTo(ROUTES.Preview, { fromRoute: ROUTES.ExistingCustomerUpdate })
}

/** Discards what was changed since the last save, and goes back. */
export function dropChanges() {
  for (const id of PARTS) {
    const [[, form]] = COPIES[id]
    if (isEmpty(form)) store.dispatch(removeFieldIsDirty(id))
    COPIES[id].forEach(([copy]) => write(copy, {}))
  }
  goBack()
}
