/** The stages of a submitted application, as the gateway reports them. */
export const STL_STAGE = {
  LOAN_PROCESSING_STAGE: 'LOAN_PROCESSING_STAGE',
  LOAN_OFFER_STAGE: 'LOAN_OFFER_STAGE',
  LOAN_CONFIRMATION_STAGE: 'LOAN_CONFIRMATION_STAGE',
  RETAKE_IDV_STAGE: 'RETAKE_IDV_STAGE',
  LOAN_COMPLETED_STAGE: 'LOAN_COMPLETED_STAGE',
  LOAN_WAIT_FOR_DB_STAGE: 'LOAN_WAIT_FOR_DB_STAGE',
  LOAN_CANCELLED_STAGE: 'LOAN_CANCELLED_STAGE',
  LOAN_REJECTED_STAGE: 'LOAN_REJECTED_STAGE',
} as const

export type StlStage = keyof typeof STL_STAGE

/** Parts of translation keys on the home screen: `swa:status.${part}.heading`. */
export const STL_STAGE_MAPPING = {
  LOAN_PROCESSING_STAGE: 'processing',
  LOAN_OFFER_STAGE: 'loan_offer',
  LOAN_CONFIRMATION_STAGE: 'loan_confirmation',
  RETAKE_IDV_STAGE: 'retake_idv',
  LOAN_COMPLETED_STAGE: 'after_db',
  LOAN_WAIT_FOR_DB_STAGE: 'waiting_for_db',
  LOAN_CANCELLED_STAGE: 'loan_cancelled',
  LOAN_REJECTED_STAGE: 'loan_rejected',
} as const satisfies Record<StlStage, string>

/** In percent. The progress that is shown never decreases, so a lower value or none doesn't change it. */
export const STL_STATUS_PROGRESS: { readonly [stage in StlStage]?: number } = {
  LOAN_PROCESSING_STAGE: 60,
  LOAN_OFFER_STAGE: 80,
  LOAN_CONFIRMATION_STAGE: 90,
  LOAN_COMPLETED_STAGE: 0,
  LOAN_WAIT_FOR_DB_STAGE: 100,
  LOAN_CANCELLED_STAGE: 0,
  LOAN_REJECTED_STAGE: 0,
}
