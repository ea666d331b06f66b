import type { UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import type { ApplicationForms } from '@/core/records/application'
import type { SavedApplication } from './savingService'

/** The answers of an application, from its steps. */
export type PreviewContent = Partial<ApplicationForms> & {
  /** `complete` submits the whole application. */
  formStatus: 'incomplete' | 'complete'
  /** The name of the step at which the application continues when it is resumed. */
  stepName?: string
  /** The logged-in customer, if the application is theirs. */
  zolva?:
    Pick<ZolvaUserInfo, 'surnameEn' | 'givenNameEn' | 'surnameCn' | 'givenNameChi' | 'sex' | 'accountDetails'> | false
}

export type SaveRequest = PreviewContent & {
  /** Shows the loading overlay until the lender has answered. Default: false. */
  showLoading?: boolean
  /**
   * First finds out whether the applicant is an existing customer. Afterwards requests which further products they can
   * have. Has no effect for logged-in customers.
   */
  checkCustomerType?: boolean
  /** Called with the lender's answer. `customerType` is missing for a logged-in customer. */
  successCallback?: (saved: SavedApplication & { customerType?: string }) => void
  /** Called if `successCallback` isn't: saving has failed, or the applicant has left or submitted the application. */
  failureCallback?: () => void
}

export type DocumentSubmission = {
  referenceNumber?: string
  /** The documents belong to an application that was just submitted. */
  idvDocSubmission: boolean
  doc: UploadDocumentModel[]
  branchId?: string
  customerName?: string
  customerId?: string
  mobile?: string
  bestContactTime?: string
  successCallback?: () => void
}
