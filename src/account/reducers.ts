import type { PayloadAction } from '@reduxjs/toolkit'
import { fieldSetter } from '@/core/fieldSetter'
import type { ZolvaState } from './zolvaState'

/** The reducers of one topic, which `zolvaSlice` joins. Those without an effect start a saga. */
export type Reducers = Record<string, (state: ZolvaState, action: PayloadAction<never>) => ZolvaState | void>

export const set = fieldSetter<ZolvaState>()

export const errorDialog = { message: 'Error' }
