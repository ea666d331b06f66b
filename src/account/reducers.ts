import type { PayloadAction } from '@reduxjs/toolkit'
import { fieldSetter } from '@/core/fieldSetter'
import type { ZolvaState } from './zolvaState'

/**
 * The reducers of one topic. `zolvaSlice` joins those of all topics. A reducer without code may start a saga, or only
 * report a result.
 */
export type ZolvaReducers = Record<string, (state: ZolvaState, action: PayloadAction<never>) => ZolvaState | void>

/** Makes a reducer that stores its payload in one field: `setHasAccount: setField('hasAccount')`. */
export const setField = fieldSetter<ZolvaState>()

/** What some reducers store as `dialog` after a failed request. */
export const errorDialog = { message: 'Error' }
