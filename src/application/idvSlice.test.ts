/*
 * Replays short runs of actions through the slice's reducer, without a store or sagas, and
 * compares the end state with what should be left. Each run begins at `idvState`, which the
 * reducer doesn't mutate, so the tests don't depend on their order. The cases fix three rules:
 * which uploads count as attempts, how results of a check are merged, and what survives the start
 * of a new attempt.
 */
import {
  checkIdvResultFailure,
  checkIdvResultSuccess,
  idvSlice,
  idvState,
  type IdvState,
  resetEkycAttempt,
  setRetakeIdvSecret,
  submitIdvDocument,
  submitIdvDocumentFailure,
  submitIdvDocumentSuccess,
  submitSelfieDocument,
  submitSelfieDocumentFailure,
  submitSelfieDocumentWithFailedReason,
  updateIdvSessionId,
} from './idvSlice'

const card = { base64Str: 'aGtpZA==', fileName: 'hkid.jpg', type: 'ID_FRONT', sdkVersion: '1', hkidVersion: '2018' }
const selfie = { base64Str: 'bWU=', fileName: 'me.jpg', type: 'SELFIE_IMAGE_1', sdkVersion: '1' }
const tokens = { ecoTrxId: 'trx', authAccessToken: 'access', ocrToken: 'ocr' }

type Action = Parameters<typeof idvSlice.reducer>[1]
/**
 * `reduce` also hands over an index and the array, which the reducer ignores.
 */
const after = (...actions: Action[]) => actions.reduce<IdvState>(idvSlice.reducer, idvState)

test('an attempt counts unless its upload failed', () => {
  const state = after(
    submitIdvDocument([card]),
    submitIdvDocumentFailure(undefined),
    submitIdvDocument([card]),
    submitIdvDocumentSuccess(tokens),
    submitSelfieDocumentWithFailedReason([selfie]),
    submitSelfieDocument([selfie]),
    submitSelfieDocumentFailure(undefined),
    submitSelfieDocument([selfie]),
  )
  // Two uploads of each kind were started and one of each failed, so 2 - 1 leaves 1. The refused
  // selfie appears in its own counter and doesn't raise `selfieAttemptCount` to 2.
  expect(state).toMatchObject({ hkidScanAttemptCount: 1, selfieAttemptCount: 1, colorTUSelfieAttemptCount: 1 })
})

test('a result stays until a new one comes or a check fails', () => {
  const passed = after(
    checkIdvResultSuccess({ daResult: 'pass' }),
    checkIdvResultSuccess({ daResult: '', msResult: 'fail' }),
  )
  // The second answer adds its `msResult` while the `daResult` of the first stays, so the two
  // results can arrive in separate answers.
  expect(passed.idvResult).toEqual({ loading: false, daResult: 'pass', msResult: 'fail' })
  expect(idvSlice.reducer(passed, checkIdvResultFailure(undefined)).idvResult).toEqual(idvState.idvResult)
})

test('a new attempt clears only the fields of the last attempt', () => {
  const retakeIdvSecret = { referenceNo: 'R1', token: 'link', lastIdvMethod: 'TU' }
  const state = after(
    submitIdvDocument([card]),
    submitIdvDocumentSuccess(tokens),
    checkIdvResultSuccess({ daResult: 'pass', ocrResult: { surname: 'CHAN' } }),
    updateIdvSessionId('session'),
    setRetakeIdvSecret(retakeIdvSecret),
    resetEkycAttempt(),
  )
  // `authAccessToken` outlives the reset although it came in the same answer as `ecoTrxId` and
  // `ocrToken`, which go back to null.
  expect(state).toEqual({
    ...idvState,
    authAccessToken: 'access',
    hkidVersion: '2018',
    idvSessionId: 'session',
    retakeIdvSecret,
  })
})
