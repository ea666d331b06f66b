import type { UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import type { ApplicationForms } from '@/core/records/application'
import type { SavedApplication } from './savingService'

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

export type SaveRequest = PreviewContent & {
  showLoading?: boolean
  /** Finds out first whether the applicant is a customer already. */
  checkCustomerType?: boolean
  /** An account holder's save brings no customer type. */
  successCallback?: (saved: SavedApplication & { customerType?: string }) => void
  failureCallback?: () => void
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
