import type * as phone from './fieldAccessibility'

/** Returns the element id of a field's label. `id` is the field's `id`, or the field's name for a question. */
export const getLabelId = (id: string) => `${id}-label`
/** Returns the element id of a field's error text. `id` is the field's `id`, or the field's name for a question. */
export const getErrorId = (id: string) => `${id}-error`

/**
 * Returns the ARIA props that make a screen reader read a control's label and its error. The elements of both must have
 * the ids that `getLabelId` and `getErrorId` return.
 */
export const getFieldAccessibility: typeof phone.getFieldAccessibility = ({ id, isWrong, errorText }, label) => ({
  ...(label && { 'aria-labelledby': getLabelId(id) }),
  ...(isWrong && { 'aria-invalid': true }),
  ...(errorText && { 'aria-describedby': getErrorId(id) }),
})

/** Returns the ARIA props that make a screen reader read the question and its error with each of its options. */
export const getOptionAccessibility: typeof phone.getOptionAccessibility = ({ name }) => ({
  'aria-describedby': `${getLabelId(name)} ${getErrorId(name)}`,
})

/** Returns no props: in browsers, screen readers always read the label. */
export const getFilledFieldAccessibility: typeof phone.getFilledFieldAccessibility = () => ({})
