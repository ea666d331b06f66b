import type * as phone from './fieldAccess'

export const labelId = (id: string) => `${id}-label`
export const errorId = (id: string) => `${id}-error`

export const fieldAccess: typeof phone.fieldAccess = ({ id, isWrong, errorText }, label) => ({
  ...(label && { 'aria-labelledby': labelId(id) }),
  ...(isWrong && { 'aria-invalid': true }),
  ...(errorText && { 'aria-describedby': errorId(id) }),
})

export const optionAccess: typeof phone.optionAccess = ({ name }) => ({
  'aria-describedby': `${labelId(name)} ${errorId(name)}`,
})
