/*
 * Holds the English texts for sending bank documents for autopay: what to provide, the limits on
 * files, the errors and the wait for validation. They are fixed strings, except that the hotline
 * is inserted from the lender's constants as the module loads.
 */
import { CONTACT_HOTLINE_SPACED } from './lender'

/**
 * The size, number and format of files are spelled out in the remarks and again in the errors, so
 * both must change together. `{{count}}` is a placeholder that is filled in when the text is
 * shown.
 */
export const autoPayDocumentSubmission = {
  header: 'DOCUMENT SUBMISSION',
  field_upload: 'Upload supporting documents for autopay service',
  filed_bank_information: 'Bank Information',
  bank_proof_doc: 'Bank Proof Document',
  uploaded: '{{count}} Uploaded',
  remarks: 'Remarks:',
  remarks_1: 'Max. file size of each file is up to 5MB',
  remarks_2: 'Max. 10 files upload each time',
  remarks_3: 'File format: jpg/ png/ pdf',
  tips: 'TIPS FOR UPLOADING DOCUMENT',
  doc_required: 'Document(s) Required:',
  bank_docs: 'Bank ATM Card /\nBank Statement from last 2 months/\nBankbook ',
  bank_info_must_same: '***Bank Account Number and Name of Account holder must be visible ',
  error_file_size_limit: 'Max. file size of each file is up to 5MB',
  error_files_count_limit: 'Max. 10 files upload each time',
  error_file_format: 'File format is limited to jpg/ png/ pdf',
  error_upload_empty: 'Please provide bank proof document(s) for loan disbursement',
  hint: 'Please provide required document for application process',
  validation_in_progress: 'Validation in progress....',
  info_submit_content: 'We will transfer the money & arrange the loan agreement immediately after validation.',
  contact_hotline:
    `Should you have any enquiries, please contact our Customer Service Hotline at ${CONTACT_HOTLINE_SPACED}.`,
}
