/*
 * Holds the lender's request paths and fills their placeholders when a request is built. A caller
 * takes a template from the table and gives `fillPath` a value for each name in braces. The
 * compiler reads those names from the literal text, which is why the table needs `as const`; at
 * run time each value is checked and encoded by `toSegment` before it goes into the path. The
 * gateway paths start with "/" and carry no host, whereas the pages under `inAppBrowser` already
 * begin with a host from the settings.
 */
import { settings } from '@/platform/settings'

/**
 * Both hosts are read once, when the module loads, and are joined to the page addresses as they
 * are. `websiteHost` is followed directly by "/tc" or "/en", so a slash at its end would be
 * doubled. `chatHost` is followed directly by "?chat_lang=", so it must not contain a query of its
 * own.
 */
const { websiteHost, chatHost } = settings

/** All paths of the lender's APIs. Letter case matters: `verifyOtp` and `verifyOTP` are different requests. */
export const API_PATHS = {
  mobile: {
    getCmsDataVersion: '/ovfmobilegateway/media/getCmsDataVersion',
    getLanguageJson: '/ovfmobilegateway/media/get{language}Json',
    getMediaVersion: '/ovfmobilegateway/media/getMediaVersion',
    getMediaJson: '/ovfmobilegateway/media/getMediaJson',
    getMedia: '/ovfmobilegateway/media/{lang}/{key}',
    postMediaBase64WithLanguage: '/ovfmobilegateway/media/postMediaBase64WithLanguage',
    applyLoanApplication: '/ovfmobilegateway/api/application/apply',
    applyIdv: '/ovfmobilegateway/api/v2/application/applyIdv',
    applyRetakeIdv: '/ovfmobilegateway/api/application/applyRetakeIdv',
    authenticateRetakeIdvRequest: '/ovfmobilegateway/api/application/authenticateRetakeIdvRequest',
    exchangeRetakeIdvToken: '/ovfmobilegateway/api/application/exchangeRetakeIdvToken',
    verifyPromoCode: '/ovfmobilegateway/api/application/verifyPromoCode',
    getAvailablePromoCode: '/ovfmobilegateway/api/application/getAvailablePromoCode',
    requestOTP: '/ovfmobilegateway/api/common/requestOTP',
    verifyOTP: '/ovfmobilegateway/api/common/verifyOtp',
    verifyOTPIDV: '/ovfmobilegateway/api/common/verifyOTP',
    verifyOTPSTL: '/ovfmobilegateway/api/common/verifyOtpForStl',
    getPublicInboxMsgById: '/ovfmobilegateway/api/common/getPublicInboxMsgById',
    getNotifications: '/ovfmobilegateway/api/common/notifications',
    validServerConnection: '/ovfmobilegateway/healthCheck',
    auth: {
      echo: '/ovfmobilegateway/auth/echo',
      signIn: '/ovfmobilegateway/auth/signIn',
      verifySignUp: '/ovfmobilegateway/auth/verifySignUp',
      signUp: '/ovfmobilegateway/auth/signUp',
      forgotPasswordReset: '/ovfmobilegateway/auth/forgotPasswordReset',
      unbind: '/ovfmobilegateway/auth/unbind',
    },
    common: {
      sysconfig: '/ovfmobilegateway/api/common/sysconfig',
      getHKDistrict: '/ovfmobilegateway/api/common/getAllDistricts',
      getAllBankModels: '/ovfmobilegateway/api/common/getAllBankModels',
      getNationalities: '/ovfmobilegateway/api/common/nationalities',
      getLatestAppVersion: '/ovfmobilegateway/api/common/getLatestAppVersion',
      getOptions: '/ovfmobilegateway/api/common/getOption',
      submitDocument: '/ovfmobilegateway/api/common/submitDocument',
      verifyCustomerType: '/ovfmobilegateway/api/v2/common/verifyCustomerType',
      getExistingCustomerInfo: '/ovfmobilegateway/api/v2/common/getExistingCustomerInfo',
      updateNotificationLang: '/ovfmobilegateway/api/common/notifications/language',
      updateNotificationClickCount: '/ovfmobilegateway/api/common/notifications',
      v2: {
        getBranches: '/ovfmobilegateway/api/v2/common/branches',
        getDistricts: '/ovfmobilegateway/api/v2/common/districts',
      },
      sysConfigWithType: '/ovfmobilegateway/api/common/sysconfig/{type}',
    },
    document: {
      verifyLink: '/ovfmobilegateway/api/document/verifyLink',
      uploadDocument: '/ovfmobilegateway/api/document/submit',
    },
    user: {
      info: '/ovfmobilegateway/api/user/info',
      skipPasswordChange: '/ovfmobilegateway/api/user/skipPasswordChange',
      changePassword: '/ovfmobilegateway/api/user/changePassword',
      verifyCurrentPassword: '/ovfmobilegateway/api/user/verifyCurrentPassword',
      statement: {
        updateReceivingMethod: '/ovfmobilegateway/api/user/statement/updateReceivingMethod',
        updateEmail: '/ovfmobilegateway/api/user/statement/updateEmail',
      },
      changeOccupationInformation: '/ovfmobilegateway/api/user/changeOccupationInformation',
      changeResidentialInformation: '/ovfmobilegateway/api/user/changeResidentialInformation',
      signOut: '/ovfmobilegateway/api/user/signOut',
    },
    loanConfirmation: {
      verify: '/ovfmobilegateway/api/confirmation/verify',
      detail: '/ovfmobilegateway/api/v2/confirmation/detail',
      confirm: '/ovfmobilegateway/api/v2/confirmation/confirm',
      checkConfirmationDetail: '/ovfmobilegateway/api/v2/confirmation/checkConfirmationDetail',
      getLoanAgreement: '/ovfmobilegateway/api/v2/confirmation/getConfirmationAgreement',
      getDDAAgreement: '/ovfmobilegateway/api/v2/confirmation/getDDAAgreement',
      getLoanConfirmationAudio: '/ovfmobilegateway/api/confirmation/confirmation-audio/{lang}/{type}/{identifier}',
    },
    otp: {
      request: '/ovfmobilegateway/api/v2/otp/request',
      verify: '/ovfmobilegateway/api/v2/otp/verify',
    },
    zolva: {
      increaseCreditLimit: '/ovfmobilegateway/api/account/requestCreditLimitUp',
      fundTransfer: '/ovfmobilegateway/api/account/fundTransfer',
      getBalance: '/ovfmobilegateway/api/account/getBalance',
      genQrcode: '/ovfmobilegateway/api/account/getQrCodeFromLoanAccountNo',
      applyAutoPay: '/ovfmobilegateway/api/account/applyAutopay',
      generateEStatement: '/ovfmobilegateway/api/account/generateEStatement',
      getTransactionRecord: '/ovfmobilegateway/api/account/getCurrentTransactionRecord',
      getStatementDates: '/ovfmobilegateway/api/account/statement/getStatementDates',
      requestReleaseSPAccount: '/ovfmobilegateway/api/account/requestReleaseSPAccount',
      effectLoan: '/ovfmobilegateway/api/account/effectLoan',
      getRepaymentInfo: '/ovfmobilegateway/api/loanRepayment/getRepaymentInfo',
      genFpsQrCodeStr: '/ovfmobilegateway/api/loanRepayment/genFpsQrcodeStr',
    },
    preapproval: {
      verify: '/ovfmobilegateway/api/preapproval/verify',
      accept: '/ovfmobilegateway/api/preapproval/accept',
      getLoanAgreement: '/ovfmobilegateway/api/preapproval/getPreApprovalLoanAgreement',
      getInterestRate: '/ovfmobilegateway/api/preapproval/getInterestRate',
    },
    idv: {
      healthCheck: '/ovfmobilegateway/api/idv/healthCheck',
      submitIDDocument: '/ovfmobilegateway/api/idv/submitIDDocument',
      submitSelfieDocument: '/ovfmobilegateway/api/idv/submitSelfieDocument',
      submitSelfieDocumentWithFailedReason: '/ovfmobilegateway/api/idv/submitSelfieDocumentWithFailedReason',
      checkIdvResult: '/ovfmobilegateway/api/idv/checkIdvResult',
    },
    loanOffer: {
      getCurrentStage: '/ovfmobilegateway/api/loanOffer/getCurrentStage',
      loanApprovalResult: '/ovfmobilegateway/api/v2/loanOffer/loanApprovalResult',
      validateReferenceNo: '/ovfmobilegateway/api/loanOffer/validateReferenceNo',
      loanOfferConfirmationAudio: '/ovfmobilegateway/api/loanOffer/confirmation-audio/{lang}/{type}/{identifier}',
      loanOfferConfirmationdetail: '/ovfmobilegateway/api/v2/loanOffer/loanOfferConfirmationdetail',
      loanOfferConfirmationverify: '/ovfmobilegateway/api/loanOffer/verify',
      confirmLoanOfferConfirmation: '/ovfmobilegateway/api/v2/loanOffer/confirmLoanOfferConfirmation',
      logLoanConfirmAuditTrail: '/ovfmobilegateway/api/loanOffer/logLoanConfirmAuditTrail',
      getConfirmationAgreement: '/ovfmobilegateway/api/v2/loanOffer/getConfirmationAgreement',
      checkLoanOfferSMSNonce: '/ovfmobilegateway/api/loanOffer/checkLoanOfferSMSNonce',
      checkAutoLoanOfferSent: '/ovfmobilegateway/api/loanOffer/checkAutoLoanOfferSent',
      checkPreapprovalFormStatus: '/ovfmobilegateway/api/preapproval/checkFormStatus',
    },
    /** Pages of the lender's website, in Traditional Chinese and in English. */
    inAppBrowser: {
      loanservice: `${websiteHost}/tc/loans`,
      loanserviceEn: `${websiteHost}/en/loans`,
      mgm: `${websiteHost}/tc/referral_program/rewards/index.html`,
      mgmEn: `${websiteHost}/en/referral_program/rewards/index.html`,
      bonus: `${websiteHost}/tc/points_program/redemption/index.html`,
      bonusEn: `${websiteHost}/en/points_program/redemption/index.html`,
      chatroom: `${chatHost}?chat_lang=tc`,
      chatroomEn: `${chatHost}?chat_lang=en`,
    },
    mgm: {
      getReferralCode: '/ovfmobilegateway/api/mgm/getReferralCode',
      validateReferralCode: '/ovfmobilegateway/api/mgm/validateReferralCode',
      getLastDisbursedBranch: '/ovfmobilegateway/api/mgm/getLastDisbursedBranch',
    },
    iAMSmart: {
      getIAMSmartTicketId: '/ovfmobilegateway/api/idv/requestIamSmarTicket',
      getIAMSmartFormInfo: '/ovfmobilegateway/api/idv/fetchIamSmartData',
      getIAMSmartDisabledStatus: '/ovfmobilegateway/api/idv/getIamSmartDisabledStatus',
    },
    webAuth: {
      register: '/ovfmobilegateway/api/webauth/register',
      registerStart: '/ovfmobilegateway/api/webauth/register/start',
      registerFinish: '/ovfmobilegateway/api/webauth/register/finish',
      registerDetect: '/ovfmobilegateway/api/webauth/register/detect',
    },
    resumeApplication: {
      getResumeApplication: '/ovfmobilegateway/api/v2/application/getResumeApplication',
      updateResumeApplicationStatus: '/ovfmobilegateway/api/v2/application/updateResumeApplicationStatus',
      checkResumeApplicationProgress: '/ovfmobilegateway/api/v2/application/checkResumeApplicationProgress',
    },
  },
  crossSell: {
    getCrossSellInfo: '/ovfmobilegateway/api/v2/application/getCrossSellProductInfo',
    getToken: '/ovfmobilegateway/api/crossSell/token',
    getWelcomeGifts: '/ovfmobilegateway/api/crossSell/welcome-gifts',
    getTerms: '/ovfmobilegateway/api/crossSell/terms',
    getTermsByType: '/ovfmobilegateway/api/crossSell/terms/{type}',
    submitApplication: '/ovfmobilegateway/api/v2/application/saveCrossSellProductInfo',
    syncBundleInfo: '/ovfmobilegateway/api/crossSell/syncBundleInfo',
  },
} as const

/**
 * Collects the names in braces as a union, one per round: `Name` is the text between the first "{"
 * and the next "}", and `Rest` goes through the type again. '/media/{lang}/{key}' gives 'lang',
 * then 'key' from the rest, then `never`, so the result is 'lang' | 'key'. This works only on
 * literal types. For a template typed as plain `string` the result is `never`, and the compiler
 * would no longer notice a forgotten value.
 */
type Placeholder<Template> = Template extends `${string}{${infer Name}}${infer Rest}` ? Name | Placeholder<Rest> : never

/**
 * Replaces the placeholders of a path, such as `{id}`, by `values`. Each value stays one segment, so a value from a
 * link can't lead to another path. Throws for the values "." and "..".
 * To append an id: fillPath(`${path}/{id}`, { id }).
 */
export function fillPath<Template extends string>(
  template: Template,
  values: Record<Placeholder<Template>, string | number>,
) {
  // The replacement is a function, so its result is inserted literally; in a replacement string,
  // sequences such as "$&" would be expanded. The template is scanned once, so inserted text is
  // not searched for placeholders again. `String` lets numbers through: 7 becomes "7". A
  // placeholder may also be just part of a segment: with 'zh_hk', 'get{language}Json' becomes
  // 'getzh_hkJson'. The pattern accepts letters, digits and underscores, so a name with a hyphen
  // would satisfy the type but stay unfilled in the path.
  return template.replace(/{(\w+)}/g, (_, name: Placeholder<Template>) => toSegment(String(values[name])))
}

/**
 * Turns one value into text that can't end its segment or start a query or fragment, because "/",
 * "?" and "#" are percent-encoded: 'x/../../y' becomes 'x%2F..%2F..%2Fy', and '7?admin=1' becomes
 * '7%3Fadmin%3D1'. Pass the raw value, since one that is encoded already would be encoded twice.
 * An empty value stays empty. `encodeURIComponent` throws a URIError for text with half of a
 * surrogate pair.
 */
function toSegment(value: string) {
  // Encoding can't help with these two values. `encodeURIComponent` leaves dots as they are, and
  // URL parsers resolve "." and ".." as folder steps even when they are written as "%2e". So the
  // call fails before a path exists. Only the whole value counts: 'a..b' passes, and '%2e%2e'
  // passes too, because its percent signs are encoded to '%252e%252e', which a parser takes as
  // plain text.
  if (value === '.' || value === '..') throw new Error('A path segment must not lead to another folder')
  // Media keys contain an "@", which needs no encoding.
  return encodeURIComponent(value).replaceAll('%40', '@')
}
