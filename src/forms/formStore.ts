import { useSyncExternalStore } from 'react'
import type { TextValues } from '@/i18n/translator'
import { initialState } from './initialForms'

export type FormValues = Record<string, unknown>
/** A translation key, alone or with what fills its places. */
export type FormError = string | { key: string; options: TextValues }
/** Shaped like the values: a field's error stands where its value does. */
export type FormErrors = { [field: string]: FormError | FormErrors | undefined }

/** One form. A missing record counts as an empty one. */
export type FormSlice<Values = FormValues> = { values?: Values; errors?: FormErrors }
export type FormState = Readonly<Record<string, FormSlice>>

export type FormAction =
  | { type: 'SET_FORM' | 'UPDATE_FORM'; payload: { id: string; data: FormSlice } }
  | { type: 'UPDATE_VALUES'; payload: { id: string; data: FormValues } }
  | { type: 'UPDATE_ERRORS'; payload: { id: string; data: FormErrors } }
  | { type: 'BULK_UPDATE_FORMS'; payload: Record<string, FormSlice | undefined> }
  | { type: 'COMMIT_RESUME_FORMS'; payload: { allowedForms: readonly string[]; prefix: string } }
  | { type: 'RESET_FORM'; payload?: undefined }

export const SET_FORM = 'SET_FORM'
export const UPDATE_FORM = 'UPDATE_FORM'
export const UPDATE_VALUES = 'UPDATE_VALUES'
export const UPDATE_ERRORS = 'UPDATE_ERRORS'
export const BULK_UPDATE_FORMS = 'BULK_UPDATE_FORMS'
export const COMMIT_RESUME_FORMS = 'COMMIT_RESUME_FORMS'
export const RESET_FORM = 'RESET_FORM'

export { initialState }

export function formReducer(state: FormState, { type, payload }: FormAction): FormState {
  switch (type) {
    case SET_FORM:
      return { ...state, [payload.id]: payload.data }
    case UPDATE_FORM:
      return { ...state, [payload.id]: { ...payload.data } }
    case UPDATE_VALUES:
      return { ...state, [payload.id]: { values: { ...payload.data } } }
    case UPDATE_ERRORS:
      return { ...state, [payload.id]: { errors: { ...payload.data } } }
    case BULK_UPDATE_FORMS:
      return {
        ...state,
        ...Object.fromEntries(Object.entries(payload).map(([id, form]) => [id, merge(state[id], form)])),
      }
    case COMMIT_RESUME_FORMS:
      return commit(state, payload)
    case RESET_FORM:
      return Object.fromEntries(Object.entries(initialState).map(([id, form]) => [id, { ...form }]))
    default:
      return state
  }
}

const merge = (stored?: FormSlice, given?: FormSlice): FormSlice => ({
  ...stored,
  values: { ...stored?.values, ...given?.values },
  errors: { ...stored?.errors, ...given?.errors },
})

/** Staged forms take the place of the live ones. */
function commit(state: FormState, { allowedForms, prefix }: { allowedForms: readonly string[]; prefix: string }) {
  const next = { ...state }
  for (const id of allowedForms) {
    const staged = next[prefix + id]
    if (!staged) continue
    next[id] = staged
    delete next[prefix + id]
  }
  return next
}

function createFormStore() {
  let state: FormState = initialState
  const listeners = new Set<() => void>()
  return {
    getState: () => state,
    dispatch(action: FormAction) {
      state = formReducer(state, action)
      listeners.forEach(listener => listener())
    },
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

/** Keeps every form of the app, so that a form outlives its screen. Workflows reach it as screens do. */
export const formStore = createFormStore()

/** One form. Its reader is not troubled by changes to others. */
export function useFormState<Values = FormValues>(name: string) {
  const read = () => formStore.getState()[name] as FormSlice<Values> | undefined
  return useSyncExternalStore(formStore.subscribe, read, read)
}

export const useFormRootState = () => useSyncExternalStore(formStore.subscribe, formStore.getState, formStore.getState)
