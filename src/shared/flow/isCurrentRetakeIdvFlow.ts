import { retakeIdvSecretSelector } from '@/application/idvSlice'
import type { RootState } from '@/core/store'
import { STL_STAGE } from '@/core/tables/stages'
import { currentStageSelector } from '@/offer/online/stlSlice'

/** Whether the identity is checked once more, for an application that has been sent. */
export const isCurrentRetakeIdvFlow = (state: Pick<RootState, 'stl' | 'idv'>) =>
  currentStageSelector(state) === STL_STAGE.RETAKE_IDV_STAGE || !!retakeIdvSecretSelector(state).referenceNo
