import type { PayloadAction } from '@reduxjs/toolkit'
import { initialAttempt, idvState, set, type IdvState, type Reducers } from '@/application/idvState'
import type { CapturedPicture } from '@/platform/identityCapture'
import type { RecognisedCard } from './types'

export const identityReducers = {
  /** Starts the saga that uploads the identity card, and counts the attempt. */
  submitIdvDocument(state, { payload }: PayloadAction<CapturedPicture[]>) {
    state.hkidScanAttemptCount++
    state.hkidVersion = payload[0]?.hkidVersion
  },
  submitIdvDocumentSuccess(
    state,
    { payload }: PayloadAction<Pick<IdvState, 'ecoTrxId' | 'authAccessToken'> & { ocrToken?: string | null }>,
  ) {
    state.ecoTrxId = payload.ecoTrxId
    state.authAccessToken = payload.authAccessToken
    state.ocrToken = payload.ocrToken ?? null
  },
  submitIdvDocumentFailure(state, _reason: PayloadAction<unknown>) {
    state.hkidScanAttemptCount--
  },
  /** Starts the saga that uploads a selfie, and counts the attempt. */
  submitSelfieDocument(state, _action: PayloadAction<CapturedPicture[]>) {
    state.selfieAttemptCount++
  },
  submitSelfieDocumentSuccess: set('selfieResponse'),
  submitSelfieDocumentFailure(state, _reason: PayloadAction<unknown>) {
    state.selfieAttemptCount--
  },
  /** Starts the saga that uploads a selfie which the phone's liveness check has refused. */
  submitSelfieDocumentWithFailedReason(
    state,
    _action: PayloadAction<CapturedPicture[] & { error?: string; errorCode?: string | number }>,
  ) {
    state.colorTUSelfieAttemptCount++
  },
  /** Starts the saga that requests the lender's results. `service: 'DA'` requests only that for the identity card. */
  checkIdvResult(state, _action: PayloadAction<{ ecoTrxId: string; service?: 'DA'; ocrToken?: string | null }>) {
    state.idvResult.loading = true
  },
  checkIdvResultSuccess(
    state,
    { payload }: PayloadAction<{ daResult?: string; msResult?: string; ocrResult?: RecognisedCard | null }>,
  ) {
    state.idvResult.loading = false
    state.idvResult.daResult = payload.daResult || state.idvResult.daResult
    state.idvResult.msResult = payload.msResult || state.idvResult.msResult
    state.selfieResponse = payload.ocrResult ?? state.selfieResponse
  },
  checkIdvResultFailure(state, _reason: PayloadAction<unknown>) {
    state.idvResult = initialAttempt.idvResult
  },
  /** Resets the attempt at the identity check. The last card's access token stays until the next card is uploaded. */
  resetEkycAttempt(state) {
    Object.assign(state, initialAttempt)
  },
  setSkipIdv: set('skipIdv'),
  setTutorialVideoPlayedStatus: set('tutorialVideoPlayedStatus'),
  updateIdvSessionId: set('idvSessionId'),
  updateIamSmartTrxId: set('iamSmartTrxId'),
  resetIdvSession(state) {
    state.idvSessionId = null
  },
  updateIdvHkidInfo: set('hkidInfo'),
  /** Resets the whole slice. Sagas that wait for an answer about the applicant then drop it. */
  resetIdvState: () => idvState,
} satisfies Reducers
