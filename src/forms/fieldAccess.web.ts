import type * as phone from './fieldAccess'

/** Returns the element id of a field's label. `id` is the field's `id`, or the field's name for a question. */
export const labelId = (id: string) => `${id}-label`
/** Returns the element id of a field's error text. `id` is the field's `id`, or the field's name for a question. */
export const errorId = (id: string) => `${id}-error`

/** Returns the ARIA props that connect a field's control with its label and its error text. */
export const fieldAccess: typeof phone.fieldAccess = ({ id, isWrong, errorText }, label) => ({
  ...(label && { 'aria-labelledby': labelId(id) }),
  ...(isWrong && { 'aria-invalid': true }),
  ...(errorText && { 'aria-describedby': errorId(id) }),
})

/** Returns the ARIA props that connect one option of a question with the question and its error text. */
export const optionAccess: typeof phone.optionAccess = ({ name }) => ({
  'aria-describedby': `${labelId(name)} ${errorId(name)}`,
})
