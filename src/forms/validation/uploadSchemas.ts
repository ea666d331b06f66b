/*
 * Builds the yup schemas that check picked files and the steps of a document submission. Both
 * kinds of schema pair a field with its rules and a translation key for the error. The upload
 * schemas share docsRule and differ in the kinds of document they name and in whether picking
 * nothing is an error.
 */
import type { DocumentKind } from '@/core/records/documents'
import type { TextKey } from '@/i18n/translator'
import { form, record, text } from './typedYup'
import { enNameRegex } from './patterns'
import { documentListSchema, hkidRule, mobileRule } from './rules'

/**
 * The limit holds for the kinds of one schema together: 6 files of one kind and 5 of another make
 * 11 and fail.
 */
const MAX_FILES = 10

/**
 * Returns a rule for the picked files, which are in one list for each kind of document. `emptyMessage` is the error if
 * there are none. Without it, files aren't required.
 */
function docsRule(kinds: DocumentKind[], emptyMessage?: TextKey) {
  // A missing `docs` or a missing kind counts as no files. Files under a kind that isn't in
  // `kinds` aren't counted, so they affect neither test.
  const countFiles = (docs: { [kind in DocumentKind]?: unknown[] } = {}) =>
    kinds.flatMap(kind => docs[kind] ?? []).length
  // Object.fromEntries types its keys as plain strings, hence the cast below. The cast names all
  // kinds, but the record holds just those passed in.
  const lists = Object.fromEntries(kinds.map(kind => [kind, documentListSchema]))
  const docs = record(lists as Record<DocumentKind, typeof documentListSchema>).test(
    'fileCount',
    'documentSubmission:error_files_count_limit',
    docs => countFiles(docs) <= MAX_FILES,
  )
  // `test` returns a new schema, so this one keeps the limit and adds the check for no files.
  return emptyMessage ? docs.test('notEmpty', emptyMessage, docs => countFiles(docs) > 0) : docs
}

export const bankProofSchema = form({
  docs: docsRule(['bankATMCardProof'], 'documentSubmission:error_offer_upload_bank_proof_empty'),
})

export const supportingDocumentSchema = form({
  docs: docsRule(
    ['identificationDocument', 'addressProof', 'workProof', 'otherDocument'],
    'documentSubmission:error_upload_empty',
  ),
})
/**
 * The same schema object under a second name, so a change to one is a change to both.
 */
export const documentSubmissionStep3Schema = supportingDocumentSchema

export const CompanySubmitSchema = form({
  docs: docsRule(['workProof', 'otherDocument']),
})

export const ResidentialSubmitSchema = form({
  docs: docsRule(['addressProof', 'otherDocument']),
})

/**
 * One of the two is enough. The test sits on the record, so its error has the path
 * `branchAndRefNo` and not that of either input.
 */
export const documentSubmissionStep1Schema = form({
  branchAndRefNo: record({ branchId: text(), referenceNumber: text() }).test(
    'notBothEmpty',
    'documentSubmission:error_branch_and_ref_no_empty',
    given => !!given?.branchId || !!given?.referenceNumber,
  ),
})

export const documentSubmissionStep2Schema = form({
  customerName: text()
    .matches(enNameRegex, 'documentSubmission:error_name_format')
    .required('documentSubmission:error_name_empty'),
  hkid: hkidRule,
  bestContactTime: text(),
  contactNo: mobileRule(),
  recaptcha: text().required('documentSubmission:error_captcha_empty'),
})
