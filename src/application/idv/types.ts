import type { UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import type { ApplicationForms } from '@/core/records/application'

/** The application as the steps hold it. */
export type PreviewContent = Partial<ApplicationForms> & {
  /** Complete at the final submission. */
  formStatus: 'incomplete' | 'complete'
  /** The route to resume at. */
  stepName?: string
  /** The account holder who is logged in. */
  zolva?:
    Pick<ZolvaUserInfo, 'surnameEn' | 'givenNameEn' | 'surnameCn' | 'givenNameChi' | 'sex' | 'accountDetails'> | false
}

export type SavedApplication = {
  resultStatus?: string
  formId?: string
  /** Once submitted. With the nonce it opens the application's later calls. */
  referenceNumber?: string
  nonce?: string
  nonceCreateDate?: string
  idvSessionId?: string | null
}

export type SaveRequest = PreviewContent & {
  showLoading?: boolean
  /** Finds out first whether the applicant is a customer already. */
  checkCustomerType?: boolean
  /** An account holder's save brings no customer type. */
  successCallback?: (saved: SavedApplication & { customerType?: string }) => void
  failureCallback?: () => void
}

export type PromoCodeResult = {
  /** valid or invalid */
  resultStatus: string
  campaignDescription?: string
  campaignDescriptionCN?: string
}

/** What was read from the identity card. */
export type RecognisedCard = {
  surname?: string
  givenname?: string
  chineseSurname?: string
  chineseGivenname?: string
  /** With a hyphen before the check character. */
  customerId?: string
  gender?: string
  /** YYYY-MM-DD */
  dob?: string | null
  hkpr?: boolean | null
  customerType?: string | null
  ecoTrxId?: string
  /** "-1": nothing could be read. */
  resultStatus?: string
}

/** The application for which the customer verifies the identity once more. */
export type RetakeSecret = {
  referenceNo: string
  token: string
  /** TU: card and selfie. IAMSMART: iAM Smart. */
  lastIdvMethod?: string
}

export type RetakeApplication = {
  referenceNo: string
  token: string
  ecoAuthToken: string
  ecoTrxId?: string | null
  iamSmartInstalled: boolean
  idvSessionId?: string | null
  iamSmartTrxId?: string | null
  retakeIdvApplicationRequest: {
    surname?: string
    givenname?: string
    chineseSurname?: string
    chineseGivenname?: string
    customerId: string
    /** YYYY-MM-DD */
    dob?: string
    gender?: string
    hkpr: 'yes' | 'no'
  }
}

export type DocumentSubmission = {
  referenceNumber?: string
  /** They belong to an application that was just sent. */
  idvDocSubmission: boolean
  doc: UploadDocumentModel[]
  branchId?: string
  customerName?: string
  customerId?: string
  mobile?: string
  bestContactTime?: string
  successCallback?: () => void
}
