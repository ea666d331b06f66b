import { retakeIdvSecretSelector } from '@/application/idvSlice'
import type { RootState } from '@/core/store'

/**
 * Whether the identity is checked once more, for an application that has been sent. Home's button or a link begins it, and
 * whatever else is begun on this phone ends it.
 */
export const isCurrentRetakeIdvFlow = (state: Pick<RootState, 'idv'>) => !!retakeIdvSecretSelector(state).referenceNo
