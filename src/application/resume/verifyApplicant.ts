import type { ResumeApplicationRecord } from '@/application/saving/toFormValues'
import { hasSubmittedApplication, showAlreadySubmitted } from '@/application/saving/hasSubmittedApplication'
import { showAlert } from '@/core/alerts'
import { toCustomerId } from '@/core/helpers/formats'
import { trackCurrentScreen, goBack, navigate, replaceScreen } from '@/core/navigation'
import { otpRequestReducer, type OtpVerification } from '@/core/otpSlice'
import { withOverlay } from '@/core/overlay'
import type { HkidValue } from '@/core/records/application'
import { store } from '@/core/store'
import { RESUME_APPLICATION_FLOW } from '@/core/tables/resume'
import { ROUTES } from '@/core/tables/routes'
import type { FlowSteps } from '@/forms/kit/FormProgressFooter'
import { i18n } from '@/i18n/translator'
import { quitApplicationButton } from '@/shared/flow/quitButtons'
import { resumeApplicationUtils } from './resetResume'
import { getResumeApplicationData } from './resumeApplicationSlice'
import { hashApplicant } from './hashApplicant'
import { readUnfinishedApplication } from './rememberUnfinishedApplication'
import { stageApplication } from './stageApplication'
import { restartApplication } from './restartApplication'

const countryCode = '852'

type EnteredIdentity = { hkid?: Partial<HkidValue>; mobileNo?: string }

/**
 * Checks that the entered identity card and mobile number belong to the unfinished application that the applicant wants
 * to resume. If so, sends a one-time password, and replaces this screen with the one for entering the password. Once
 * the password is verified, the application's summary opens. If any of this fails, a popup shows why. `progresses` are
 * the steps of the progress bar.
 */
export const verifyApplicant = ({ hkid, mobileNo = '' }: EnteredIdentity, progresses: FlowSteps) =>
  withOverlay(async () => {
    const isInFront = trackCurrentScreen()
    const custId = toCustomerId(hkid) ?? ''
    const resumeStatus = await readUnfinishedApplication()
    const { resumeDeeplinkHashValue: linkHash, resumeFlowType } = store.getState().resumeApplication
    // If another link is followed, this screen asks for another applicant.
    const isHere = () => isInFront() && store.getState().resumeApplication.resumeDeeplinkHashValue === linkHash
    const enteredHash = hashApplicant(custId, mobileNo)
    // The home screen offers the application that this phone remembers. An earlier link may be about another one.
    const isFromHome = resumeFlowType === RESUME_APPLICATION_FLOW.BANNER_RESUME_FLOW
    const expectedHash = (!isFromHome && linkHash) || resumeStatus?.userInfo
    // The customer may tap a push message after the application has ended.
    if (!expectedHash) return showNothingToResume()
    if (enteredHash !== expectedHash) return showWrongApplicant()
    if (await hasSubmittedApplication(custId)) return showAlreadySubmitted()
    if (!(await requestOneTimePassword(mobileNo)) || !isHere()) return

    const ownStatus = resumeStatus?.userInfo === enteredHash ? resumeStatus : undefined
    function whenOtpVerified({ token }: OtpVerification) {
      const isWaiting = trackCurrentScreen()
      store.dispatch(
        getResumeApplicationData({
          body: { custId, mobileNo, token, countryCode },
          resumeSuccessCallback: ({ data }) => isWaiting() && showSummary(data, ownStatus?.resumeFormId),
          resumeFailureCallback: reason => isWaiting() && FAILURE_HANDLERS[reason](!!ownStatus),
        }),
      )
    }
    replaceScreen(ROUTES.GenericOtp, {
      ...quitApplicationButton,
      allowBack: false,
      whenOtpVerified,
      mask: true,
      usage: 'SWA',
      progresses,
    })
  })

/** Requests a one-time password. Resolves to false if none was sent, after an alert has shown why. */
const requestOneTimePassword = (mobileNo: string) =>
  new Promise<boolean>(resolve => {
    const callbacks = { successCallback: () => resolve(true), failCallback: () => resolve(false) }
    store.dispatch(otpRequestReducer({ mobileNo, countryCode, usage: 'SWA', nextPage: '', ...callbacks }))
  })

const showWrongApplicant = () =>
  navigate(ROUTES.PopUp, {
    header: i18n.t('resumeApplication:user_authentication_failed.title'),
    message: i18n.t('resumeApplication:user_authentication_failed.description'),
    primaryBtnTitle: i18n.t('resumeApplication:user_authentication_failed.ok_got_it'),
    primaryBtnOnClick: goBack,
    secondaryBtnTitle: i18n.t('resumeApplication:summaryInfo.cancel_btn_label'),
    secondaryBtnOnClick: () => void restartApplication(),
    secondaryBtnCommits: true,
    showCloseIcon: true,
  })

function showSummary(record: ResumeApplicationRecord, ownFormId?: string) {
  if (record.submissionDateExpired) return showExpired()
  stageApplication(record, ownFormId)
  replaceScreen(ROUTES.SummaryInfoResumeApplication)
}

const showExpired = () =>
  navigate(ROUTES.PopUp, {
    header: i18n.t('resumeApplication:appl_expired.title'),
    message: i18n.t('resumeApplication:appl_expired.description'),
    primaryBtnTitle: i18n.t('resumeApplication:appl_expired.ok_got_it'),
    primaryBtnOnClick: () => void restartApplication(),
    primaryBtnCommits: true,
    showCloseIcon: false,
  })

const reopenVerification = () => replaceScreen(ROUTES.VerifyInfoResumeApplication, { allowBack: false })

/**
 * Shows that there is no application to resume: it was submitted meanwhile, or has ended. If this phone remembers it
 * (`isRemembered`), the button removes it from this phone.
 */
const showNothingToResume = (isRemembered = true) =>
  showAlert(
    {
      header: 'resumeApplication:nothing_unfinished.title',
      message: 'resumeApplication:nothing_unfinished.description',
      primaryBtnTitle: 'resumeApplication:appl_completed.ok_got_it',
    },
    {
      async primaryBtnOnClick() {
        if (isRemembered) await resumeApplicationUtils()
        navigate(ROUTES.HomeScreen)
      },
      showCloseIcon: false,
    },
  )

const showRefusal = () =>
  showAlert(
    {
      header: 'resumeApplication:authentication_failed.title',
      message: 'resumeApplication:authentication_failed.description',
      primaryBtnTitle: 'resumeApplication:authentication_failed.ok_got_it',
    },
    {
      primaryBtnOnClick() {
        goBack()
        reopenVerification()
      },
      showCloseIcon: false,
    },
  )

const FAILURE_HANDLERS = { none: showNothingToResume, refused: showRefusal, failed: reopenVerification }
