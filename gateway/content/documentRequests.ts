import { type Static, Type } from '@sinclair/typebox'
import { strictObject } from '../apiFormat'

/** The lender's request for documents from a customer, who gets a message with a link to it. */
export const DocumentRequest = strictObject({
  submissionNo: Type.String({ pattern: '^[a-zA-Z0-9-]+$' }),
  mobile: Type.String(),
  requiredDocs: Type.Array(
    strictObject({ id: Type.Integer(), contentEn: Type.String(), contentCn: Type.String(), fileName: Type.String() }),
  ),
  isExpired: Type.Boolean(),
})
export type DocumentRequest = Static<typeof DocumentRequest>

/**
 * Creates a request in which the lender asks the test customer "active" for proofs of income and address.
 * `submissionNo` identifies it in the link that the customer gets. The request isn't added to `lender.submissions`.
 */
export const newDocumentRequest = (submissionNo: string): DocumentRequest => ({
  submissionNo,
  mobile: '60000001',
  requiredDocs: [
    {
      id: 1,
      contentEn: 'Income proof of the last three months',
      contentCn: '最近三個月入息證明',
      fileName: 'IncomeProof',
    },
    { id: 2, contentEn: 'Address proof', contentCn: '住址證明', fileName: 'AddressProof' },
  ],
  isExpired: false,
})
