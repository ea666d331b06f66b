import { call, put } from 'typed-redux-saga'
import {
  documentSubmissionFailure,
  documentSubmissionSuccess,
  type documentSubmission,
} from '@/application/idv/idvSlice'
import { changeLoading } from '@/core/appSlice'
import { CommonService } from '@/core/gateway/commonService'
import { isPwdProtectedFile } from '@/core/gateway/uploads'
import { navigate } from '@/core/navigation'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { isConnected } from '@/platform/reachability'

/** Sends the papers that go with an application. */
export function* documentSubmissionAction({ payload }: ReturnType<typeof documentSubmission>) {
  const { doc, successCallback, ...document } = payload
  yield* put(changeLoading(true))
  let isAccepted = false
  try {
    const { data: reply } = yield* call(CommonService.documentSubmission, { document, doc })
    // The client tells of a file that needs a password.
    if (!isPwdProtectedFile(reply)) {
      const { status, data } = reply
      isAccepted = Number(status.status) === 200 && data.resultStatus === LoanApplicationConstants.RESULT_STATUS_OK
      if (isAccepted) yield* put(documentSubmissionSuccess(data))
      else tellRefusal()
    }
  } catch (error) {
    yield* put(documentSubmissionFailure(error))
    // Whoever has no network has read so already.
    if ((yield* call(isConnected)) !== false) tellRefusal()
  } finally {
    yield* put(changeLoading(false))
  }
  if (isAccepted) successCallback?.()
}

const tellRefusal = () =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('common:DOCUMENTSUBMISSION.CANNOTSUBMIT'),
    message: i18n.t('common:DOCUMENTSUBMISSION.TRYAGAIN'),
  })
