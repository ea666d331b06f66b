/*
 * Checks and stores the application form step by step, and turns a complete form into an
 * application. Both routes reduce their request to a record of answers and hand it to `save`,
 * which writes a draft and, for a complete form, calls `createApplication`. The lender holds the
 * shared state: drafts, applications, proved phone numbers and the replies to submitted forms.
 * Refusals are ordinary successful replies whose `resultStatus` tells the outcome. `save` looks
 * for an earlier reply before it creates anything, so repeating a submission with the same form id
 * creates no second application.
 */
import { type TProperties, Type } from '@sinclair/typebox'
import { randomInt, randomUUID } from 'node:crypto'
import type { SavedApplication } from '@/application/saving/savingService'
import { type Application, newApplication } from './content/applications'
import { getInstalment } from './content/loans'
import { getEnglishName } from './content/people'
import { customerId } from './customers'
import {
  deviceInfo,
  strictObject,
  multipartRequestWithDevice,
  successReply,
  type Gateway,
  jsonPart,
  multipartRequest,
} from './apiFormat'
import type { Lender } from './lender'
import { saveDraft, type ApplicationDraft } from './drafts'

const text = Type.String({ minLength: 1 })
/**
 * The field may be missing, null or empty, so code that reads it must treat all three as no value.
 */
const nullableText = Type.Optional(Type.Union([Type.String(), Type.Null()]))
const oneOf = (...words: string[]) => Type.Union(words.map(word => Type.Literal(word)))
const answer = oneOf('yes', 'no')
/**
 * Numbers may also arrive as typed text, which need not be numeric. `createApplication` converts
 * them.
 */
const number = Type.Union([Type.Number(), text])

/**
 * Makes every field optional, because an incomplete form is saved with the answers given so far.
 */
const optional = (fields: TProperties) =>
  Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, Type.Optional(field)]))
const texts = (...names: string[]) => optional(Object.fromEntries(names.map(name => [name, text])))
/**
 * Puts the place before each field name: `office` gives `officeRoom` to `officePhone`, and
 * `officeArea` with its three codes.
 */
const address = (place: 'office' | 'residential') => ({
  ...texts(
    ...['Room', 'Floor', 'Block', 'Building', 'StreetNo', 'Street', 'District', 'Phone'].map(part => place + part),
  ),
  ...optional({ [`${place}Area`]: oneOf('HK', 'KL', 'NT') }),
})

/** Fields of the application form. Codes must be the lender's, but typed text may still be invalid. */
const ANSWERS = {
  loanType: Type.Literal('ploan'),
  ...optional({ loanAmountRequired: number, repaymentTerms: text, repaymentTermsOther: number }),
  ...texts('surname', 'givenname', 'chineseSurname', 'chineseGivenname', 'dob', 'mobile', 'email', 'nameOfCompany'),
  ...texts('industry', 'occupation', 'position', 'nationality', 'loanAccountAfterLogin'),
  ...optional({
    customerId,
    maritalStatus: oneOf('Single', 'Married', 'Widow', 'Divorced', 'Separated'),
    employmentStatus: oneOf(
      'Employed (full time)',
      'Employed (part time)',
      'Self employed',
      'Unemployed',
      'Retirement',
      'Housewife',
      'Student',
    ),
    income: Type.Number(),
    residenceType: oneOf('Self-Owned', 'Quarters', 'Rented', 'Government Estate', 'Relative Owned'),
    gender: oneOf('M', 'F'),
    hkpr: answer,
    promoCode: Type.String(),
  }),
  ...address('office'),
  ...address('residential'),
  mgmCrn: nullableText,
  totalMonthlyLoanRepaymentAmount: Type.Number(),
  monthlyEssentialLivingExpense: Type.Number(),
  mailPromotion: answer,
  emailPromotion: answer,
  smsPromotion: answer,
  phonePromotion: answer,
}
/** Fields that are the same in every request. */
const CONSTANT_FIELDS = {
  currentStep: Type.Literal(1),
  previousStep: Type.Literal(0),
  ...Object.fromEntries(
    ['privacyDeclaration', 'noSignDeclaration', 'noChargeDeclaration', 'agreeAll'].map(name => [
      name,
      Type.Literal('no'),
    ]),
  ),
}
const DEVICE = {
  deviceModel: Type.String(),
  deviceId: text,
  deviceBrand: Type.String(),
  osVersion: Type.String(),
}
/**
 * Decides in `save` whether a request only stores a draft or also submits it.
 */
const formStatus = oneOf('incomplete', 'complete')

export type SaveReply = SavedApplication & { resultStatus: string }

const RESULTS = { good: '0', refused: '1', expired: '2' }

/**
 * Adds the routes that save an application form: one for logged-in customers, one for all other applicants. If the form
 * is complete, they also submit the application.
 */
export function addSavingRoutes(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/api/v2/application/applyIdv',
    {
      schema: multipartRequest({
        request: jsonPart({
          loanApplicationRequest: Type.Unsafe<ApplicationDraft['record']>(
            strictObject({
              ...ANSWERS,
              ...CONSTANT_FIELDS,
              ...DEVICE,
              customerType: oneOf('new', 'exist'),
              isLogin: Type.Literal('no'),
              formId: Type.Union([text, Type.Null()]),
              formStatus,
              submitTime: text,
            }),
          ),
          token: Type.String(),
          countryCode: Type.String(),
          mobileNo: Type.String(),
          ecoTrxId: nullableText,
          idvSessionId: nullableText,
          iamSmartTrxId: nullableText,
          iamSmartInstalled: Type.Boolean(),
          skipCustomerIdForToken: Type.Literal('yes'),
          stepName: text,
          fcmToken: nullableText,
        }),
      }),
    },
    ({ lender, body: { request } }) => {
      // The token and phone number serve only for the check below. The rest, such as `stepName`
      // and the session ids, goes into the draft.
      const { loanApplicationRequest: record, token, mobileNo, ...session } = request
      // The token must have been issued for exactly this phone number. An empty or unknown token,
      // or one for another number, is reported as expired.
      if (!token || lender.provedNumbers.get(token) !== mobileNo) return successReply({ resultStatus: RESULTS.expired })
      return successReply(save(lender, { ...session, record }))
    },
  )

  /** For logged-in customers. Each field is a part of its own, and empty if it has no value. */
  gateway.post(
    '/ovfmobilegateway/api/application/apply',
    {
      schema: multipartRequestWithDevice({
        ...Object.fromEntries(
          Object.keys({ ...ANSWERS, ...CONSTANT_FIELDS, ...DEVICE }).map(name => [name, Type.String()]),
        ),
        /** The device's `deviceModel` and the application's, which have the same name. */
        deviceModel: Type.Tuple([Type.String(), Type.String()]),
        nationality: Type.Optional(Type.Never()),
        salutation: Type.Literal(''),
        customerType: Type.Literal('exist'),
        isLogin: Type.Literal('yes'),
        formId: Type.String(),
        formStatus,
        stepName: Type.String(),
      }),
    },
    ({ lender, body: { stepName, ...parts } }) => {
      // An empty part means no answer. Dropping it keeps the field out of the record, so checks
      // such as `!!customerId` see it as missing. Fields that describe the device are dropped too.
      const given = Object.entries(parts).filter(([name, value]) => value !== '' && !(name in deviceInfo))
      const record: ApplicationDraft['record'] = Object.fromEntries(given)
      // This must come before `save`, which would otherwise store a draft that names someone
      // else's loan account.
      if (isAccountOfOther(lender, record)) return successReply({ resultStatus: RESULTS.refused })
      // This route passes no `idvSessionId`, so `save` makes one.
      return successReply(save(lender, { stepName, record }))
    },
  )
}

type Saved = Pick<ApplicationDraft, 'record' | 'stepName' | 'ecoTrxId' | 'idvSessionId' | 'iamSmartTrxId'>

/**
 * Stores the answers as a draft and, if the form is complete, submits them. The checks come first,
 * so a refused request changes nothing.
 */
function save(lender: Lender, { idvSessionId, ...sent }: Saved): SaveReply {
  const { record } = sent
  // A first request has no form id, or null, and goes straight on to a new draft. An id that is
  // sent must belong to a known draft.
  if (record.formId) {
    const known = lender.drafts.get(String(record.formId))
    if (!known || isFromOtherApplicant(known.record, record)) return { resultStatus: RESULTS.refused }
    // The request was repeated, or a step arrived after the submission.
    const complete = lender.submittedReplies.get(known.formId)
    // Returns the stored reply with the same reference number and nonce, and leaves the submitted
    // answers as they are.
    if (complete) return complete
  }
  const isComplete = record.formStatus === 'complete'
  // The schema leaves these three fields optional, but an application can't be created without
  // them. A loan amount of the number 0 counts as missing too.
  if (isComplete && !(record.customerId && record.mobile && record.loanAmountRequired)) {
    return { resultStatus: RESULTS.refused }
  }
  // `||` also replaces an empty string, which the schema allows, where `??` would keep it.
  const session = idvSessionId || randomUUID()
  // For an incomplete form the last spread adds nothing, so `progress` isn't passed at all.
  const { formId } = saveDraft(lender, {
    ...sent,
    idvSessionId: session,
    ...(isComplete && { progress: 'COMPLETED' }),
  })
  const saved = { resultStatus: RESULTS.good, formId, idvSessionId: session }
  if (!isComplete) return saved
  const { referenceNumber, nonce, nonceCreateDate } = createApplication(lender, sent)
  const answer = { ...saved, referenceNumber, nonce, nonceCreateDate }
  // Later requests with this form id find the reply here. It is stored only after the application
  // exists, so the reference number in it is valid.
  lender.submittedReplies.set(formId, answer)
  return answer
}

/**
 * Refuses only if both the phone number and the identity card number differ. A customer may thus
 * change one of them between steps, and a draft that has no `customerId` yet accepts any.
 */
const isFromOtherApplicant = (known: ApplicationDraft['record'], sent: ApplicationDraft['record']) =>
  known.mobile !== sent.mobile && !!known.customerId && known.customerId !== sent.customerId

/** Returns whether the loan account belongs to another customer than the identity card. */
function isAccountOfOther({ people }: Lender, { loanAccountAfterLogin, customerId }: ApplicationDraft['record']) {
  // Without a holder or a `customerId` there is nothing to compare, and the result is false.
  const holder = people.find(({ accounts }) => accounts.some(({ account }) => account === loanAccountAfterLogin))
  return !!holder && !!customerId && holder.customerId !== customerId
}

/** Creates a submitted application from the saved answers. */
function createApplication(
  { applications, people, now }: Lender,
  { record, iamSmartTrxId }: Omit<Saved, 'idvSessionId'>,
) {
  // The upper bound of `randomInt` is exclusive, so the number always has nine digits. The loan
  // account number below is built likewise: 1081 and seven digits make eleven.
  const referenceNumber = `SWA${randomInt(1e8, 1e9)}`
  // For an existing customer the name and date of birth come from the lender's records and not
  // from the form.
  const holder = people.find(({ customerId }) => customerId === record.customerId)
  const loanAmount = Number(record.loanAmountRequired)
  const { repaymentTerms, repaymentTermsOther } = record
  // `other` with `18` gives 18 months, and `24` gives 24. A missing, zero or non-numeric term
  // becomes NaN or 0, which `||` turns into 12.
  const installmentTerm = Number(repaymentTerms === 'other' ? repaymentTermsOther : repaymentTerms) || 12
  // The spread must come first, so that the fields below replace the defaults of `newApplication`.
  const application: Application = {
    ...newApplication(referenceNumber),
    customerId: String(record.customerId),
    borrowerName: holder ? getEnglishName(holder) : `${record.surname} ${record.givenname}`,
    dob: holder?.dob ?? String(record.dob),
    mobile: String(record.mobile),
    loanAccountNo: `1081${randomInt(1e6, 1e7)}`,
    stageSince: now(),
    nonce: randomUUID(),
    nonceCreateDate: new Date(now()).toISOString(),
    retakeToken: randomUUID(),
    lastIdvMethod: iamSmartTrxId ? 'IAMSMART' : 'TU',
    loanAmount,
    installmentTerm,
    installmentAmount: getInstalment(loanAmount, installmentTerm),
  }
  applications.set(referenceNumber, application)
  return application
}
