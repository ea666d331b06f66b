import type { ApplicationForms } from '@/core/records/application'
import * as forms from '@/core/tables/formNames'
import { formStore } from '@/forms/formStore'

/** Maps each part of the application to the id of its form in the store. */
export const APPLICATION_FORMS = {
  zolvaContactValues: forms.ZOLVA_CONTACT_FORM,
  contactValues: forms.CONTACT_FORM,
  loanValues: forms.LOAN_FORM,
  residentialValues: forms.RESIDENTIAL_FORM,
  promotionsValues: forms.PROMO_FORM,
  hkidValues: forms.HKID_FORM,
  personalValues: forms.PERSONAL_FORM,
  employmentValues: forms.EMPLOYMENT_FORM,
  expenseValues: forms.EXPENSE_FORM,
  declarationValues: forms.DECLARATION_FORM,
  occupationValues: forms.OCCUPATION_FORM,
  maritalValues: forms.MARITAL_FORM,
  mgmValues: forms.MGM_FORM,
} as const satisfies Record<keyof ApplicationForms, string>

/**
 * Returns the stored answers of the whole application. Each part, such as `loanValues`, has the values of one form, or
 * is undefined if that form has none.
 */
export function readApplicationForms() {
  const stored = formStore.getState()
  return Object.fromEntries(
    Object.entries(APPLICATION_FORMS).map(([section, form]) => [section, stored[form]?.values]),
  ) as Partial<ApplicationForms>
}
