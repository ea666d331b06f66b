import { call, put, race, select, take } from 'typed-redux-saga'
import { iAMSmartFlowStatusSelector, IAMSmartRetakeIdvFinished } from '@/application/iamSmart/iAMSmartSlice'
import type { ApiResponse } from '@/core/gateway/httpService'
import {
  dslEcoUploadModel2UploadDocumentModel,
  senseTimeEcoUploadModel2UploadDocumentModel,
  type UploadDocumentModel,
} from '@/core/helpers/uploadDocuments'
import { navigate } from '@/core/navigation'
import { IdvConstants } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/workflow'
import { i18n } from '@/i18n/translator'
import type { CaptureItem } from '@/platform/identityCapture'
import { settings } from '@/platform/settings'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { fetchScreenRoutePath } from './fetchScreenRoutePath'
import { idvErrorHandling } from './idvErrorHandling'
import { IdvService } from './idvService'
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
} from './idvSlice'
import { isPass, nextStep, type Verdicts } from './verdicts'

/** Finds out whether the applicant is who the identity card says: first the card, then the face. */
export function* identitySaga() {
  yield* onEvery(submitIdvDocument, forThisAttempt(submitIdvDocuments))
  yield* onEvery(submitSelfieDocument, forThisAttempt(submitSelfieDocuments))
  yield* onEvery(submitSelfieDocumentWithFailedReason, forThisAttempt(submitSelfieDocumentWithFailedReasonAction))
  yield* onEvery(checkIdvResult, forThisAttempt(checkIdvResultAction))
}

/** Whoever has given up is not called back by an answer that comes late. */
const forThisAttempt = <Trigger>(handler: (action: Trigger) => Generator) =>
  function* (action: Trigger) {
    yield* race([call(handler, action), take([resetIdvState, resetEkycAttempt])])
  }

function* submitIdvDocuments({ payload }: ReturnType<typeof submitIdvDocument>) {
  try {
    const [ecoTrxId, ocrToken] = [yield* select(ecoTrxIdSelector), yield* select(ocrTokenSelector)]
    const pictures = payload.map(capture =>
      dslEcoUploadModel2UploadDocumentModel(capture, ecoTrxId ?? undefined, ocrToken ?? undefined),
    )
    const reply = yield* call(IdvService().submitIdDocument, ...listsOf(pictures))
    const card = acceptedBy(reply)
    if (!card?.ecoTrxId) {
      yield* put(submitIdvDocumentFailure(card))
      return idvErrorHandling(reply)
    }
    const { ecoTrxId: transaction, authAccessToken = '' } = card
    yield* put(submitIdvDocumentSuccess({ ecoTrxId: transaction, authAccessToken, ocrToken: card.ocrToken }))

    const isJudged = isPass((yield* select(idvResultSelector)).daResult)
    if (settings.enableInstantIdvChecks && !isJudged) {
      yield* put(checkIdvResult({ service: IdvConstants.DA, ecoTrxId: transaction, ocrToken: card.ocrToken || null }))
    } else if (yield* select(iAMSmartFlowStatusSelector)) yield* leaveCard(false)
    else openSelfie(payload[0]?.hkidVersion)
  } catch (error) {
    yield* put(submitIdvDocumentFailure(error))
    idvErrorHandling(error)
  }
}

/** What a good answer holds. */
const acceptedBy = <Data>(reply: ApiResponse<Data> | undefined) =>
  reply?.status?.status === 200 ? reply.data : undefined

const listsOf = (pictures: { request: object; document: UploadDocumentModel }[]) =>
  [pictures.map(({ request }) => request), pictures.map(({ document }) => document)] as const

function* toSelfies(captures: CaptureItem[]) {
  const ecoTrxId = (yield* select(ecoTrxIdSelector)) ?? undefined
  const accessToken = yield* select(authAccessTokenSelector)
  return captures.map(capture => senseTimeEcoUploadModel2UploadDocumentModel(capture, ecoTrxId, accessToken))
}

function* submitSelfieDocuments({ payload }: ReturnType<typeof submitSelfieDocument>) {
  try {
    const reply = yield* call(IdvService().submitSelfieDocument, ...listsOf(yield* toSelfies(payload)))
    const data = acceptedBy(reply)
    if (!data || data.resultStatus) {
      yield* put(submitSelfieDocumentFailure(data))
      return idvErrorHandling(reply)
    }
    yield* put(submitSelfieDocumentSuccess(data))
    if (settings.enableInstantIdvChecks) yield* put(checkIdvResult({ ecoTrxId: data.ecoTrxId ?? '' }))
    else navigate(ROUTES.HKIDInfo)
  } catch (error) {
    yield* put(submitSelfieDocumentFailure(error))
    idvErrorHandling(error)
  }
}

/** The phone found that the face is none. The lender gets the pictures all the same. */
function* submitSelfieDocumentWithFailedReasonAction({
  payload,
}: ReturnType<typeof submitSelfieDocumentWithFailedReason>) {
  try {
    const reply = yield* call(
      IdvService().submitSelfieDocumentWithFailedReason,
      ...listsOf(yield* toSelfies(payload)),
      payload.errorCode,
    )
    const data = acceptedBy(reply)
    if (!data || data.resultStatus) {
      yield* put(submitSelfieDocumentFailure(data))
      return idvErrorHandling(reply)
    }
    if (data.ocrResult) yield* put(submitSelfieDocumentSuccess(data.ocrResult))
    const { daResult } = yield* select(idvResultSelector)
    yield* handleIdvResult({ daResult, msResult: IdvConstants.FAIL })
  } catch (error) {
    idvErrorHandling(error)
  }
}

function* checkIdvResultAction({ payload }: ReturnType<typeof checkIdvResult>) {
  try {
    const { hkidScanAttemptCount: daCount, selfieAttemptCount: msCount } = yield* select(idvSettingSelector)
    const reply = yield* call(IdvService().checkIdvResult, { ...payload, daCount, msCount })
    const data = acceptedBy(reply)
    if (!data) {
      yield* put(checkIdvResultFailure(data))
      return idvErrorHandling(reply?.data)
    }
    const verdicts = { daResult: data.daResult?.[0], msResult: data.msResult?.[0] }
    yield* put(checkIdvResultSuccess({ ...verdicts, ocrResult: data.ocrResult }))
    yield* handleIdvResult(verdicts)
  } catch (error) {
    yield* put(checkIdvResultFailure(error))
    idvErrorHandling(error)
  }
}

function* handleIdvResult(verdicts: Verdicts) {
  const isIamSmart = yield* select(iAMSmartFlowStatusSelector)
  const { hkidVersion, ...attempts } = yield* select(idvSettingSelector)
  const step = nextStep(verdicts, attempts, {
    isCardJudged: settings.enableInstantIdvChecks,
    needsFace: !isIamSmart,
  })
  const idVersion = hkidVersion ?? undefined
  if (step === 'selfie') openSelfie(idVersion)
  else if (step === 'scanAgain') askForCard(idVersion)
  else if (step === 'selfieAgain') askForSelfie()
  else if (isIamSmart) yield* leaveCard(isPass(verdicts.daResult))
  else navigate(ROUTES.HKIDInfo)
}

/** iAM Smart has told who the applicant is, so the card is all that was asked for. */
function* leaveCard(isPassed: boolean) {
  if (yield* select(isCurrentRetakeIdvFlow)) yield* put(IAMSmartRetakeIdvFinished())
  else navigate(isPassed ? ROUTES.PersonalInfo : yield* select(fetchScreenRoutePath))
}

const openSelfie = (idVersion?: string) =>
  navigate(ROUTES.HkidTutorial, { idVersion, retake: false, isSelfie: true, isTransparent: true })

const askForCard = (idVersion?: string) =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('hkidVerification:verification_fail'),
    message: i18n.t('hkidVerification:da_fail_message'),
    primaryBtnTitle: i18n.t('hkidVerification:scan_id'),
    primaryBtnOnClick: () =>
      navigate(ROUTES.HkidTutorial, { idVersion, retake: true, isSelfie: false, isTransparent: true }),
    showCloseIcon: false,
  })

const askForSelfie = () =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('hkidVerification:verification_fail'),
    message: i18n.t('hkidVerification:ms_fail_message'),
    primaryBtnTitle: i18n.t('hkidVerification:start_selfie'),
    primaryBtnOnClick: () => navigate(ROUTES.HkidTutorial, { retake: true, isSelfie: true, isTransparent: true }),
    showCloseIcon: false,
  })
