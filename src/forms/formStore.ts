import { useSyncExternalStore } from 'react'
import { pick } from '@/core/pick'
import type { RESUME_TEMP_PREFIX } from '@/core/tables/resume'
import type { TextValues } from '@/i18n/translator'
import type { EntryId, EntryValues, FormId } from './formValues'
import { initialState } from './initialForms'

/** A translation key, alone or with what fills its places. */
export type FormError = string | { key: string; options: TextValues }
/** Shaped like the values: a field's error stands where its value does. */
export type FormErrors = { [field: string]: FormError | FormErrors | undefined }

/** One form. A missing record counts as an empty one. */
export type FormSlice<Values = object> = { values?: Values; errors?: FormErrors }
export type FormState = { readonly [Id in EntryId]?: FormSlice<EntryValues<Id>> }

type Staged = { prefix: typeof RESUME_TEMP_PREFIX }

/** What is sent for an entry must be what that form holds. */
export type FormAction<Id extends EntryId = EntryId> =
  | { type: 'SET_FORM' | 'UPDATE_FORM'; payload: { id: Id; data: FormSlice<EntryValues<Id>> } }
  | { type: 'UPDATE_VALUES'; payload: { id: Id; data: EntryValues<Id> } }
  | { type: 'UPDATE_ERRORS'; payload: { id: Id; data: FormErrors } }
  | { type: 'BULK_UPDATE_FORMS'; payload: FormState }
  | { type: 'COMMIT_RESUME_FORMS'; payload: Staged & { allowedForms: Iterable<string> } }
  | { type: 'DROP_RESUME_FORMS'; payload: Staged }
  | { type: 'RESET_FORM'; payload?: { except: readonly string[] } }

export const SET_FORM = 'SET_FORM'
export const UPDATE_FORM = 'UPDATE_FORM'
export const UPDATE_VALUES = 'UPDATE_VALUES'
const UPDATE_ERRORS = 'UPDATE_ERRORS'
export const BULK_UPDATE_FORMS = 'BULK_UPDATE_FORMS'
/** The applicant goes on with what was staged. */
export const COMMIT_RESUME_FORMS = 'COMMIT_RESUME_FORMS'
/** Or does not. */
export const DROP_RESUME_FORMS = 'DROP_RESUME_FORMS'
export const RESET_FORM = 'RESET_FORM'

export { initialState }

type Entries = Readonly<Record<string, FormSlice | undefined>>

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
      return commit(entries, payload)
    case DROP_RESUME_FORMS:
      return Object.fromEntries(Object.entries(entries).filter(([id]) => !id.startsWith(payload.prefix)))
    case RESET_FORM:
      return { ...blankForms(), ...pick(entries, payload?.except.filter(id => id in entries) ?? []) }
    default:
      return state
  }
}

const blankForms = () =>
  Object.fromEntries(Object.entries(initialState as Entries).map(([id, form]) => [id, { ...form }]))

const merge = (stored?: FormSlice, given?: FormSlice): FormSlice => ({
  ...stored,
  values: { ...stored?.values, ...given?.values },
  errors: { ...stored?.errors, ...given?.errors },
})

/** Staged forms take the place of the live ones. */
function commit(entries: Entries, { allowedForms, prefix }: { allowedForms: Iterable<string>; prefix: string }) {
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

/** Keeps every form of the app, so that a form outlives its screen. Workflows reach it as screens do. */
export const formStore = createFormStore()

/** As they are before anybody has typed. */
export function emptyForms(ids: readonly FormId[]) {
  for (const id of ids) formStore.dispatch({ type: SET_FORM, payload: { id, data: { ...initialState[id] } } })
}

/** One form. Its reader is not troubled by changes to others. */
export function useFormState<Id extends EntryId>(id: Id): FormSlice<EntryValues<Id>> | undefined {
  const read = () => formStore.getState()[id]
  return useSyncExternalStore(formStore.subscribe, read, read)
}

export const useFormRootState = () => useSyncExternalStore(formStore.subscribe, formStore.getState, formStore.getState)
