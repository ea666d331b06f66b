import { retakeIdvSecretSelector } from '@/application/idvSlice'
import type { RootState } from '@/core/store'

/** Returns whether the open flow repeats the identity check of a submitted application. */
export const isCurrentRetakeIdvFlow = (state: Pick<RootState, 'idv'>) => !!retakeIdvSecretSelector(state).referenceNo
