import type { PayloadAction } from '@reduxjs/toolkit'
import { fieldSetter } from '@/core/fieldSetter'
import type { ZolvaState } from './zolvaState'

/** The effects of the account's actions, one table for each topic. Those without an effect wake a workflow. */
export type Reducers = Record<string, (state: ZolvaState, action: PayloadAction<never>) => ZolvaState | void>

export const set = fieldSetter<ZolvaState>()

export const failed = { message: 'Error' }
