import { store } from '@/core/store'
import { MGM_FORM } from '@/core/tables/formNames'
import { filterText } from '@/forms/inputs/filters'
import { formStore, UPDATE_VALUES } from '@/forms/formStore'

export const MAX_CODE_LENGTH = 11

/** The code of a friend's link goes into the application. It takes the place of none that was typed, or left out. */
export function fillInFriendCode() {
  const { friendCode } = store.getState().mgm
  const referralCode = filterText(friendCode, { onlyEngAndDigits: true }).slice(0, MAX_CODE_LENGTH)
  if (!referralCode || formStore.getState()[MGM_FORM]?.values?.referralCode !== undefined) return
  formStore.dispatch({ type: UPDATE_VALUES, payload: { id: MGM_FORM, data: { referralCode } } })
}
