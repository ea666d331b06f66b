import { call, put, race, select, take } from 'typed-redux-saga'
import { iAMSmartFlowStatusSelector, IAMSmartRetakeIdvFinished } from '@/application/iamSmart/iAMSmartSlice'
import {
  authAccessTokenSelector,
  checkIdvResult,
  checkIdvResultFailure,
  checkIdvResultSuccess,
  ecoTrxIdSelector,
  idvResultSelector,
  idvSettingSelector,
  ocrTokenSelector,
  resetEkycAttempt,
  resetIdvState,
  submitIdvDocument,
  submitIdvDocumentFailure,
  submitIdvDocumentSuccess,
  submitSelfieDocument,
  submitSelfieDocumentFailure,
  submitSelfieDocumentSuccess,
  submitSelfieDocumentWithFailedReason,
} from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import { callGateway } from '@/core/callGateway'
import type { Answer } from '@/core/gateway/answers'
import {
  dslEcoUploadModel2UploadDocumentModel,
  senseTimeEcoUploadModel2UploadDocumentModel,
  type UploadDocumentModel,
} from '@/core/helpers/uploadDocuments'
import { closeScreen, isScreenInFront, navigate } from '@/core/navigation'
import { IdvConstants } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/sagaWatchers'
import type { TextKey } from '@/i18n/translator'
import type { CapturedPicture } from '@/platform/identityCapture'
import { settings } from '@/platform/settings'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { fetchScreenRoutePath } from './fetchScreenRoutePath'
import { idvErrorHandling } from './idvErrorHandling'
import { IdvService } from './idvService'
import { isPassed, getNextIdentityStep, type IdentityResults } from './identityResults'

/**
 * Handles the actions of the identity check: uploads the photos of the identity card and the selfie, requests the
 * results, and opens the next screen. If the applicant gives up meanwhile, opens nothing.
 */
export function* identitySaga() {
  yield* onEvery(submitIdvDocument, cancelOnReset(submitIdvDocuments))
  yield* onEvery(submitSelfieDocument, cancelOnReset(submitSelfieDocuments))
  yield* onEvery(submitSelfieDocumentWithFailedReason, cancelOnReset(submitSelfieDocumentWithFailedReasonAction))
  yield* onEvery(checkIdvResult, cancelOnReset(checkIdvResultAction))
}

/** Ends the handler when the applicant gives up the attempt, so that a late answer opens no screen. */
const cancelOnReset = <Trigger>(handler: (action: Trigger) => Generator) =>
  function* (action: Trigger) {
    yield* race([call(handler, action), take([resetIdvState, resetEkycAttempt])])
  }

/** Sends a request without the loading overlay, because the upload screen already shows that it is busy. */
const callWithoutOverlay = <Data>(send: () => Promise<Answer<Data>>) => callGateway(send, { overlay: false })

function* submitIdvDocuments({ payload }: ReturnType<typeof submitIdvDocument>) {
  const [ecoTrxId, ocrToken] = [yield* select(ecoTrxIdSelector), yield* select(ocrTokenSelector)]
  const pictures = payload.map(capture =>
    dslEcoUploadModel2UploadDocumentModel(capture, ecoTrxId ?? undefined, ocrToken ?? undefined),
  )
  const answer = yield* callWithoutOverlay(() => IdvService.submitIdDocument(...toUploadLists(pictures)))
  if (answer.outcome !== 'good') {
    yield* put(submitIdvDocumentFailure(answer))
    return leadOn(() => idvErrorHandling(answer))
  }
  const { authAccessToken = '', ...card } = answer.data
  yield* put(submitIdvDocumentSuccess({ ...card, authAccessToken }))

  const isCardAccepted = isPassed((yield* select(idvResultSelector)).daResult)
  if (settings.enableInstantIdvChecks && !isCardAccepted) {
    yield* put(checkIdvResult({ service: IdvConstants.DA, ecoTrxId: card.ecoTrxId, ocrToken: card.ocrToken || null }))
  } else if (yield* select(iAMSmartFlowStatusSelector)) yield* finishWithIamSmart(false)
  else openSelfie(payload[0]?.hkidVersion)
}

const toUploadLists = (pictures: { request: object; document: UploadDocumentModel }[]) =>
  [pictures.map(({ request }) => request), pictures.map(({ document }) => document)] as const

function* toSelfieUploads(captures: CapturedPicture[]) {
  const ecoTrxId = (yield* select(ecoTrxIdSelector)) ?? undefined
  const accessToken = yield* select(authAccessTokenSelector)
  return toUploadLists(
    captures.map(capture => senseTimeEcoUploadModel2UploadDocumentModel(capture, ecoTrxId, accessToken)),
  )
}

function* submitSelfieDocuments({ payload }: ReturnType<typeof submitSelfieDocument>) {
  const selfies = yield* toSelfieUploads(payload)
  const answer = yield* callWithoutOverlay(() => IdvService.submitSelfieDocument(...selfies))
  if (answer.outcome !== 'good') {
    yield* put(submitSelfieDocumentFailure(answer))
    return leadOn(() => idvErrorHandling(answer))
  }
  yield* put(submitSelfieDocumentSuccess(answer.data))
  if (settings.enableInstantIdvChecks) yield* put(checkIdvResult({ ecoTrxId: answer.data.ecoTrxId ?? '' }))
  else leadOn(() => navigate(ROUTES.HKIDInfo))
}

/** Uploads a selfie that the phone's liveness check has refused. It counts as failed. */
function* submitSelfieDocumentWithFailedReasonAction({
  payload,
}: ReturnType<typeof submitSelfieDocumentWithFailedReason>) {
  const selfies = yield* toSelfieUploads(payload)
  const answer = yield* callWithoutOverlay(() =>
    IdvService.submitSelfieDocumentWithFailedReason(...selfies, payload.errorCode),
  )
  if (answer.outcome !== 'good') {
    yield* put(submitSelfieDocumentFailure(answer))
    return leadOn(() => idvErrorHandling(answer))
  }
  if (answer.data.ocrResult) yield* put(submitSelfieDocumentSuccess(answer.data.ocrResult))
  const { daResult } = yield* select(idvResultSelector)
  yield* handleIdvResult({ daResult, msResult: IdvConstants.FAIL })
}

function* checkIdvResultAction({ payload }: ReturnType<typeof checkIdvResult>) {
  const { hkidScanAttemptCount: daCount, selfieAttemptCount: msCount } = yield* select(idvSettingSelector)
  const answer = yield* callWithoutOverlay(() => IdvService.checkIdvResult({ ...payload, daCount, msCount }))
  if (answer.outcome !== 'good') {
    yield* put(checkIdvResultFailure(answer))
    return leadOn(() => idvErrorHandling(answer))
  }
  yield* put(checkIdvResultSuccess(answer.data))
  yield* handleIdvResult(answer.data)
}

function* handleIdvResult(verdicts: IdentityResults) {
  const isIamSmart = yield* select(iAMSmartFlowStatusSelector)
  const { hkidVersion, ...attempts } = yield* select(idvSettingSelector)
  const step = getNextIdentityStep(verdicts, attempts, {
    isCardChecked: settings.enableInstantIdvChecks,
    needsSelfie: !isIamSmart,
  })
  const idVersion = hkidVersion ?? undefined
  if (step === 'selfie') openSelfie(idVersion)
  else if (step === 'scanAgain') askForCardAgain(idVersion)
  else if (step === 'selfieAgain') askForSelfieAgain()
  else if (isIamSmart) yield* finishWithIamSmart(isPassed(verdicts.daResult))
  else leadOn(() => navigate(ROUTES.HKIDInfo))
}

/**
 * Ends the identity check of an applicant who uses iAM Smart, and so needs no selfie. Opens the next step, or submits a
 * repeated check.
 */
function* finishWithIamSmart(hasPassed: boolean) {
  if (yield* select(isCurrentRetakeIdvFlow)) yield* put(IAMSmartRetakeIdvFinished())
  else {
    const next = hasPassed ? ROUTES.PersonalInfo : yield* select(fetchScreenRoutePath)
    leadOn(() => navigate(next))
  }
}

/**
 * Opens what follows the upload, if the upload screen is still in front. Otherwise closes that screen, so that Back
 * leads to the tutorial and not to an endless wait.
 */
function leadOn(open: () => void) {
  if (isScreenInFront(ROUTES.UploadTu)) open()
  else closeScreen(ROUTES.UploadTu)
}

const openSelfie = (idVersion?: string) =>
  leadOn(() => navigate(ROUTES.HkidTutorial, { idVersion, retake: false, isSelfie: true, isTransparent: true }))

const askForCardAgain = (idVersion?: string) =>
  showRetryAlert('hkidVerification:da_fail_message', 'hkidVerification:scan_id', { idVersion, isSelfie: false })

const askForSelfieAgain = () =>
  showRetryAlert('hkidVerification:ms_fail_message', 'hkidVerification:start_selfie', { isSelfie: true })

/** Shows that the picture wasn't good enough. The button opens the camera again. */
function showRetryAlert(
  message: TextKey,
  primaryBtnTitle: TextKey,
  tutorialParams: { idVersion?: string; isSelfie: boolean },
) {
  const tutorial = { ...tutorialParams, retake: true, isTransparent: true }
  leadOn(() =>
    showAlert(
      { header: 'hkidVerification:verification_fail', message, primaryBtnTitle },
      { primaryBtnOnClick: () => navigate(ROUTES.HkidTutorial, tutorial), showCloseIcon: false },
    ),
  )
}
