import { useSyncExternalStore } from 'react'
import { pick } from '@/core/pick'
import type { RESUME_TEMP_PREFIX } from '@/core/tables/resume'
import type { TextValues } from '@/i18n/translator'
import type { EntryId, EntryValues, FormId } from './formValues'
import { initialState } from './initialForms'

/** An error text: a translation key or a plain sentence, or a key with the values of its placeholders. */
export type FormError = string | { key: string; options: TextValues }
/** The errors of a form, nested like its values. */
export type FormErrors = { [field: string]: FormError | FormErrors | undefined }

/** The stored state of one form. Without `values` or `errors` it has none. */
export type FormSlice<Values = object> = { values?: Values; errors?: FormErrors }
/** The state of all stored forms, by form id. */
export type FormState = { readonly [Id in EntryId]?: FormSlice<EntryValues<Id>> }

type StagedForms = { prefix: typeof RESUME_TEMP_PREFIX }

/** The actions of the form store. `data` must fit the form `id`, or it doesn't compile. */
export type FormAction<Id extends EntryId = EntryId> =
  | { type: 'SET_FORM' | 'UPDATE_FORM'; payload: { id: Id; data: FormSlice<EntryValues<Id>> } }
  | { type: 'UPDATE_VALUES'; payload: { id: Id; data: EntryValues<Id> } }
  | { type: 'UPDATE_ERRORS'; payload: { id: Id; data: FormErrors } }
  | { type: 'BULK_UPDATE_FORMS'; payload: FormState }
  | { type: 'COMMIT_RESUME_FORMS'; payload: StagedForms & { allowedForms: Iterable<string> } }
  | { type: 'DROP_RESUME_FORMS'; payload: StagedForms }
  | { type: 'RESET_FORM'; payload?: { except: readonly string[] } }

/** Replaces a whole form. */
export const SET_FORM = 'SET_FORM'
/** Replaces a whole form, in spite of its name. Nothing is merged. */
export const UPDATE_FORM = 'UPDATE_FORM'
/** Replaces the values of a form, and drops its errors. */
export const UPDATE_VALUES = 'UPDATE_VALUES'
/** Replaces the errors of a form, and drops its values. */
const UPDATE_ERRORS = 'UPDATE_ERRORS'
/** Merges values and errors into several forms, field by field. */
export const BULK_UPDATE_FORMS = 'BULK_UPDATE_FORMS'
/** Replaces each allowed form by its staged answers of a resumed application, if there are any. */
export const COMMIT_RESUME_FORMS = 'COMMIT_RESUME_FORMS'
/** Deletes the staged answers of a resumed application. */
export const DROP_RESUME_FORMS = 'DROP_RESUME_FORMS'
/** Resets all forms to their initial state, except those named in `except`. */
export const RESET_FORM = 'RESET_FORM'

export { initialState }

type Entries = Readonly<Record<string, FormSlice | undefined>>

/**
 * The reducer of the form store. Returns the new state of all stored forms. What each action does is described at its
 * type, such as `SET_FORM`.
 */
export function formReducer(state: FormState, { type, payload }: FormAction): FormState {
  const entries: Entries = state
  switch (type) {
    case SET_FORM:
      return { ...entries, [payload.id]: payload.data }
    case UPDATE_FORM:
      return { ...entries, [payload.id]: { ...payload.data } }
    case UPDATE_VALUES:
      return { ...entries, [payload.id]: { values: { ...payload.data } } }
    case UPDATE_ERRORS:
      return { ...entries, [payload.id]: { errors: { ...payload.data } } }
    case BULK_UPDATE_FORMS: {
      const merged = Object.entries(payload as Entries).map(([id, form]) => [id, merge(entries[id], form)])
      return { ...entries, ...Object.fromEntries(merged) }
    }
    case COMMIT_RESUME_FORMS:
      return commitStaged(entries, payload)
    case DROP_RESUME_FORMS:
      return Object.fromEntries(Object.entries(entries).filter(([id]) => !id.startsWith(payload.prefix)))
    case RESET_FORM:
      return { ...copyInitialForms(), ...pick(entries, payload?.except.filter(id => id in entries) ?? []) }
    default:
      return state
  }
}

const copyInitialForms = () =>
  Object.fromEntries(Object.entries(initialState as Entries).map(([id, form]) => [id, { ...form }]))

const merge = (stored?: FormSlice, added?: FormSlice): FormSlice => ({
  ...stored,
  values: { ...stored?.values, ...added?.values },
  errors: { ...stored?.errors, ...added?.errors },
})

/** Replaces each allowed form by its staged one, if there is one. */
function commitStaged(entries: Entries, { allowedForms, prefix }: { allowedForms: Iterable<string>; prefix: string }) {
  const next = { ...entries }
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
    dispatch<Id extends EntryId>(action: FormAction<Id>) {
      state = formReducer(state, action as FormAction)
      listeners.forEach(listener => listener())
    },
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

/**
 * The store of all forms that outlive their screen. It isn't part of the Redux store, so sagas read it by `getState()`.
 */
export const formStore = createFormStore()

/** Resets these stored forms to their initial values, and removes their errors. */
export function resetForms(ids: readonly FormId[]) {
  for (const id of ids) formStore.dispatch({ type: SET_FORM, payload: { id, data: { ...initialState[id] } } })
}

/** Returns the stored state of one form. The component re-renders when this form changes, but not for other forms. */
export function useFormState<Id extends EntryId>(id: Id): FormSlice<EntryValues<Id>> | undefined {
  const read = () => formStore.getState()[id]
  return useSyncExternalStore(formStore.subscribe, read, read)
}

/** Returns the state of all stored forms. The component re-renders when any of them changes. */
export const useFormRootState = () => useSyncExternalStore(formStore.subscribe, formStore.getState, formStore.getState)
