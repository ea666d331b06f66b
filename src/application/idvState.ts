import { type PayloadAction } from '@reduxjs/toolkit'
import type { Failure } from '@/core/gateway/answers'
import { fieldSetter } from '@/core/fieldSetter'
import type { HkidInfo } from '@/core/records/application'
import type { RecognisedCard, RetakeSecret } from './idv/types'
import type { PromoCodeResult, SavedApplication } from './saving/savingService'

type RetakeReply = { resultStatus?: string; lastIdvMethod?: string; idvSessionId?: string | null }

/** Verifying the applicant's identity, and saving the application. */
export type IdvState = {
  promoCodeAvailable: boolean
  validPromoCode: PromoCodeResult | false
  /** A promo-code request is running. */
  loading: boolean
  /** The gateway's answer to the last good save. */
  form: SavedApplication | null
  /** Of the last save that came to nothing. */
  updateIdvToBackendError: Failure | null
  /** The final submission is running. */
  processing: boolean
  /** A submission without an answer, and what the lender is asked with whether it has arrived. */
  inDoubt: { formId: string; token: string } | null

  /** The card scan's transaction and tokens. */
  ecoTrxId: string | null
  ocrToken: string | null
  authAccessToken: string
  idvSessionId: string | null
  iamSmartTrxId?: string | null
  skipIdv: boolean
  /** Of the last scanned card: the year of its issue. */
  hkidVersion?: string | null
  selfieResponse: RecognisedCard
  /** Verdicts on the card and on the selfie: "pass", "fail" or another text, in any case. */
  idvResult: { loading: boolean; daResult: string; msResult: string }
  /** Those whose upload failed don't count. */
  hkidScanAttemptCount: number
  selfieAttemptCount: number
  /** Selfies that were refused while they were taken. */
  colorTUSelfieAttemptCount: number
  /** By card version: the countdown of the tutorial has run out once. */
  tutorialVideoPlayedStatus: Record<'2003' | '2018', boolean>

  retakeIdvObj: RetakeReply | null
  /** Of the check that has begun once more. */
  retakeIdvSecret: RetakeSecret
  /** The lender would allow it, should the applicant want to begin. */
  retakePermission: RetakeSecret | null
  /** Kept for the retake that goes through iAM Smart. */
  hkidInfo?: HkidInfo

  documentsSubmitted: boolean
  occupation: boolean
  /** The occupation step begins with the list of employment statuses. */
  showEmploymentStatusListView: boolean
}

/** Before the first card scan. */
export const freshAttempt = {
  ecoTrxId: null,
  ocrToken: null,
  selfieResponse: {
    surname: '',
    givenname: '',
    chineseSurname: '',
    chineseGivenname: '',
    customerId: '',
    gender: '',
    dob: null,
    hkpr: null,
    customerType: null,
  },
  idvResult: { loading: false, daResult: '', msResult: '' },
  hkidScanAttemptCount: 0,
  selfieAttemptCount: 0,
  colorTUSelfieAttemptCount: 0,
  tutorialVideoPlayedStatus: { '2003': false, '2018': false },
}

export const idvState: IdvState = {
  promoCodeAvailable: false,
  validPromoCode: false,
  loading: false,
  form: null,
  updateIdvToBackendError: null,
  processing: false,
  inDoubt: null,
  ...freshAttempt,
  authAccessToken: '',
  idvSessionId: null,
  skipIdv: false,
  hkidVersion: null,
  retakeIdvObj: null,
  retakeIdvSecret: { referenceNo: '', token: '' },
  retakePermission: null,
  documentsSubmitted: false,
  occupation: true,
  showEmploymentStatusListView: true,
}

export const set = fieldSetter<IdvState>()

/** The effects of the slice's actions, one table for each topic. Those without an effect wake a workflow. */
export type Reducers = Record<string, (state: IdvState, action: PayloadAction<never>) => IdvState | void>
