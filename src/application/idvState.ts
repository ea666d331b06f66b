import { type PayloadAction } from '@reduxjs/toolkit'
import type { Failure } from '@/core/gateway/answers'
import { fieldSetter } from '@/core/fieldSetter'
import type { HkidInfo } from '@/core/records/application'
import type { RecognisedCard, RetakeSecret } from './idv/types'
import type { PromoCodeResult, SavedApplication } from './saving/savingService'

type RetakeReply = { resultStatus?: string; lastIdvMethod?: string; idvSessionId?: string | null }

/** The state of the identity check, and of saving and submitting the application. */
export type IdvState = {
  /** The lender has promotions, so the application has a step for promotion codes. */
  promoCodeAvailable: boolean
  /** The result for the last promotion code that was checked. False if there is none. */
  validPromoCode: PromoCodeResult | false
  /** A request about promotion codes is running. */
  loading: boolean
  /**
   * The lender's last good answer when the application was saved or submitted. It has the form id and, after the
   * submission, the reference number.
   */
  form: SavedApplication | null
  /** Why a visitor's application couldn't be saved last time. It stays after later successes. */
  updateIdvToBackendError: Failure | null
  /** The whole application is being submitted. */
  processing: boolean
  /** A submission whose answer got lost. With these the lender can be asked whether it has arrived. */
  inDoubt: { formId: string; token: string } | null

  /** The id of the identity check. The lender returns it for the photo of the identity card, with two tokens. */
  ecoTrxId: string | null
  ocrToken: string | null
  authAccessToken: string
  idvSessionId: string | null
  iamSmartTrxId?: string | null
  /** The applicant continues without an identity check. */
  skipIdv: boolean
  /** The version of the last photographed card, by its year. */
  hkidVersion?: string | null
  /** What the lender has read from the identity card. */
  selfieResponse: RecognisedCard
  /**
   * The lender's results for the identity card (`daResult`) and the selfie (`msResult`). "pass" is good, in any letter
   * case.
   */
  idvResult: { loading: boolean; daResult: string; msResult: string }
  /** Attempts to photograph the identity card. Those whose upload failed don't count. */
  hkidScanAttemptCount: number
  selfieAttemptCount: number
  /** Selfies that the phone's liveness check has refused. */
  colorTUSelfieAttemptCount: number
  /** For each version of the card: whether the tutorial's countdown has ended once. */
  tutorialVideoPlayedStatus: Record<'2003' | '2018', boolean>

  /** The lender's last answer about a repeated identity check. */
  retakeIdvObj: RetakeReply | null
  /** The repeated identity check that the customer has started. Its `referenceNo` is empty if there is none. */
  retakeIdvSecret: RetakeSecret
  /** The lender's last permission to repeat an identity check. The customer may not have started the check. */
  retakePermission: RetakeSecret | null
  /** The values of the identity card form, for a repeated check with iAM Smart. */
  hkidInfo?: HkidInfo

  /** The applicant has submitted the supporting documents. */
  documentsSubmitted: boolean
  /** No screen reads this. */
  occupation: boolean
  /** The occupation step shows the list of employment statuses instead of the whole form. */
  showEmploymentStatusListView: boolean
}

/** The state of an attempt at the identity check before the first photo. */
export const initialAttempt = {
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
  ...initialAttempt,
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

/** Makes a reducer that stores its payload in one field of the slice. */
export const set = fieldSetter<IdvState>()

/** The reducers of one topic of this slice. An empty reducer may start a saga. */
export type Reducers = Record<string, (state: IdvState, action: PayloadAction<never>) => IdvState | void>
