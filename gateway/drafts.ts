import { type Static, Type } from '@sinclair/typebox'
import { createHmac, randomUUID } from 'node:crypto'
import type { ResumeApplicationRecord } from '@/application/saving/toFormValues'
import { findSession } from './sessions'
import { customerId, mobileNo } from './customers'
import { strictObject, successReply, type Gateway, jsonRequest, refusalReply } from './apiFormat'
import type { Lender } from './lender'

const text = Type.String()
const nullable = <Field extends typeof text>(field: Field) => Type.Union([field, Type.Null()])

/**
 * An application form as it was last saved. It can be resumed while `progress` is `PENDING` or `RESUMED`, until it
 * expires.
 */
export const ApplicationDraft = strictObject({
  formId: text,
  /** The fields of the application form, as the app sent them. */
  record: Type.Record(text, Type.Unknown()),
  stepName: text,
  ecoTrxId: Type.Optional(nullable(text)),
  idvSessionId: Type.Optional(nullable(text)),
  iamSmartTrxId: Type.Optional(nullable(text)),
  /** In milliseconds. The expiry counts from here, so updates don't postpone it. */
  createdAt: Type.Number(),
  progress: Type.Union(
    (['PENDING', 'RESUMED', 'REJECTED', 'ARCHIVED', 'COMPLETED'] as const).map(word => Type.Literal(word)),
  ),
})
export type ApplicationDraft = Static<typeof ApplicationDraft>

/**
 * Creates a draft or updates it, and returns it. `changes.record` replaces all earlier answers. An update keeps the
 * draft's `createdAt`, unless `changes` has another.
 *
 * The draft is found by `changes.formId`. If that is missing, `changes.record.formId` is used. If both are missing, a
 * draft with a new form id is created.
 */
export function saveDraft(
  { drafts, now }: Lender,
  changes: Pick<ApplicationDraft, 'record' | 'stepName'> & Partial<ApplicationDraft>,
): ApplicationDraft {
  const formId = String(changes.formId ?? changes.record.formId ?? randomUUID())
  const before = drafts.get(formId) ?? { createdAt: now(), progress: 'PENDING' }
  const application = { ...before, ...changes, formId }
  drafts.set(formId, application)
  return application
}

const DAY = 86_400_000

function getExpiryTime({ settings }: Lender, { createdAt }: ApplicationDraft) {
  const rows = settings.sysconfig.RESUME_APPLICATION ?? []
  return createdAt + Number(rows.find(({ key }) => key === 'RESUME_APP_EXPIRE_DURATION_IN_DAY')?.val1 ?? 0) * DAY
}

/**
 * Returns the hash that stands for an applicant in links and in the app's requests. `src/application/resume` computes
 * the same.
 */
function hashApplicant({ record }: ApplicationDraft) {
  const { EXPO_PUBLIC_RESUME_HASH_SECRET: secret = '', EXPO_PUBLIC_RESUME_HASH_APPEND_VALUE: salt = '' } = process.env
  return createHmac('sha256', secret).update(`${record.customerId}${salt}${record.mobile}`).digest('hex')
}

const isResumable = ({ progress }: ApplicationDraft) => progress === 'PENDING' || progress === 'RESUMED'

function getResumeProgress(lender: Lender, application: ApplicationDraft | undefined, key: string) {
  if (!application) return 'RECORD_NOT_FOUND'
  if (hashApplicant(application) !== key) return 'INVALID_HASH'
  if (application.progress === 'COMPLETED') return 'COMPLETED'
  if (!isResumable(application)) return 'RECORD_NOT_FOUND'
  return getExpiryTime(lender, application) > lender.now() ? 'VALID' : 'EXPIRED'
}

/**
 * Adds the routes to find an application that was started earlier, and to resume or discard it. Also adds
 * `/test/unfinished`, with which tests list, create and change drafts.
 */
export function addResumeRoutes(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/api/v2/application/checkResumeApplicationProgress',
    { schema: jsonRequest({ formId: text, token: text }) },
    ({ lender, body: { formId, token } }) =>
      successReply({ progress: getResumeProgress(lender, lender.drafts.get(formId), token) }),
  )

  gateway.post(
    '/ovfmobilegateway/api/v2/application/getResumeApplication',
    {
      schema: jsonRequest({
        custId: customerId,
        mobileNo,
        token: text,
        countryCode: Type.Literal('852'),
        skipFormId: Type.Optional(text),
      }),
    },
    ({ lender, body: { custId, mobileNo: mobile, token, skipFormId } }) => {
      if (lender.provedNumbers.get(token) !== mobile) return refusalReply(401, 'INVALID_TOKEN')
      const latest = [...lender.drafts.values()].findLast(
        ({ formId, ...application }) =>
          formId !== skipFormId &&
          application.record.customerId === custId &&
          application.record.mobile === mobile &&
          isResumable({ formId, ...application }),
      )
      return successReply(latest ? toRecord(lender, latest) : null)
    },
  )

  const status = Type.Union(
    ['PENDING', 'REJECTED', 'RESUMED', 'ARCHIVED', 'RESUME_COMPLETED'].map(word => Type.Literal(word)),
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/application/updateResumeApplicationStatus',
    {
      schema: jsonRequest({
        mobileNo: Type.Union([mobileNo, Type.Null()]),
        custId: Type.Union([customerId, Type.Null()]),
        countryCode: Type.Literal('852'),
        formId1: nullable(text),
        appResumeAppStatus1: Type.Union([status, Type.Null()]),
        formId2: nullable(text),
        appResumeAppStatus2: Type.Union([status, Type.Null()]),
        /** Proves the mobile number. Missing if the customer is logged in. */
        token: Type.Optional(text),
      }),
    },
    request => {
      const { lender, body } = request
      const isProved = body.token !== undefined && lender.provedNumbers.get(body.token) === body.mobileNo
      if (!findSession(request) && !isProved) return refusalReply(401, 'INVALID_TOKEN')
      const changes = [
        [body.formId1, body.appResumeAppStatus1],
        [body.formId2, body.appResumeAppStatus2],
      ].filter(([formId, progress]) => formId && progress)
      const found = changes.map(([formId]) => lender.drafts.get(formId ?? ''))
      if (!changes.length || found.some(application => application?.record.mobile !== body.mobileNo))
        return successReply(false)
      found.forEach((application, i) => Object.assign(application ?? {}, { progress: changes[i]?.[1] }))
      return successReply(true)
    },
  )

  /** For tests: lists all drafts, each with the link that the lender sends as a reminder. */
  gateway.get('/test/unfinished', ({ lender }) =>
    [...lender.drafts.values()].map(application => ({
      ...application,
      link: `https://www.tallyra.example/ResumeApplication/hash=${hashApplicant(application)}`,
    })),
  )
  /** For tests: creates a draft or changes it. */
  gateway.patch(
    '/test/unfinished/:formId',
    {
      schema: {
        params: strictObject({ formId: text }),
        body: Type.Partial(ApplicationDraft, { additionalProperties: false }),
      },
    },
    ({ lender, params: { formId }, body }) => {
      const { record = {}, stepName = 'HKIDInfo' } = lender.drafts.get(formId) ?? {}
      return saveDraft(lender, { stepName, ...body, formId, record: { ...record, ...body.record } })
    },
  )
}

/** Returns a draft in the format for resuming. Some fields have other names than when they were sent. */
function toRecord(lender: Lender, application: ApplicationDraft) {
  const { record, formId, stepName, createdAt, ecoTrxId, idvSessionId, iamSmartTrxId } = application
  const profile = lender.iamSmartProfiles.get(iamSmartTrxId ?? '')
  const { loanAmountRequired, hkpr, isLogin, ...answers } = record
  const endsAt = getExpiryTime(lender, application)
  return {
    ...answers,
    loanAmount: loanAmountRequired as number,
    hkpr: hkpr === 'yes',
    formId,
    stepName,
    ecoTrxId,
    idvSessionId,
    iamSmartTrxId: iamSmartTrxId ?? null,
    createdDate: new Date(createdAt).toISOString(),
    resumeAppExpiryDate: new Date(endsAt).toISOString(),
    submissionDateExpired: endsAt <= lender.now(),
    appsRefNumType: isLogin === 'yes' ? 'AP' : 'AI',
    isIAMSmartFlow: !!profile,
    formFillingResponse: profile ?? null,
  } satisfies ResumeApplicationRecord
}
