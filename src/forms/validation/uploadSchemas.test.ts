/*
 * Checks the schemas for uploaded documents, for their sender and for the credit card offer. As
 * testSchema merges only the top level, a change to docs replaces all of its lists, including
 * those of the base values. File errors are expected on docs as a whole, not on a single list.
 */
import { crossSellProductSchema } from './crossSellSchemas'
import { HKID, testSchema } from './testing/testSchema'
import {
  bankProofSchema,
  CompanySubmitSchema,
  documentSubmissionStep1Schema,
  documentSubmissionStep2Schema,
  ResidentialSubmitSchema,
  supportingDocumentSchema,
} from './uploadSchemas'

/**
 * All the files share one UUID and name, so these tests depend on the count alone.
 */
const files = (count: number) =>
  Array.from({ length: count }, () => ({ uuid: '0b5c3a52-1f0e-4c1d-8a0b-9f6f2f6f1a11', fileName: 'a_1.jpg' }))
const tooMany = { docs: 'documentSubmission:error_files_count_limit' }

const noProof = { docs: 'documentSubmission:error_offer_upload_bank_proof_empty' }
// Ten proofs and another document pass, although they make 11 files, while 11 proofs alone are too
// many. The other document can't stand in for a missing proof.
testSchema('bank proof', bankProofSchema, { docs: { bankATMCardProof: files(10), otherDocument: files(1) } }, [
  [{ docs: undefined }, noProof],
  [{ docs: { bankATMCardProof: [], otherDocument: files(1) } }, noProof],
  [{ docs: { bankATMCardProof: files(11) } }, tooMany],
])

// One document of any listed kind is not demanded by name: otherDocument alone is enough, but
// empty lists count as nothing. 4, 4 and 3 files exceed the limit together, though no list is
// long.
testSchema('supporting documents', supportingDocumentSchema, { docs: { otherDocument: files(1) } }, [
  [{ docs: { identificationDocument: [], addressProof: [] } }, { docs: 'documentSubmission:error_upload_empty' }],
  [{ docs: { identificationDocument: files(4), addressProof: files(4), workProof: files(3) } }, tooMany],
])

// No document is required. Fifteen files over three lists pass while 11 over two fail, so the
// limit isn't on the total of all lists.
testSchema('company documents', CompanySubmitSchema, {}, [
  [{ docs: { workProof: files(5), otherDocument: files(5), addressProof: files(5) } }, {}],
  [{ docs: { workProof: files(6), otherDocument: files(5) } }, tooMany],
])
testSchema('home documents', ResidentialSubmitSchema, {}, [
  [{ docs: { addressProof: files(6), otherDocument: files(5) } }, tooMany],
])

// Either value is enough, and an empty branchId counts as missing.
testSchema(
  'branch or reference number for documents',
  documentSubmissionStep1Schema,
  { branchAndRefNo: { branchId: '001' } },
  [
    [{ branchAndRefNo: { branchId: '', referenceNumber: '1' } }, {}],
    [{ branchAndRefNo: undefined }, { branchAndRefNo: 'documentSubmission:error_branch_and_ref_no_empty' }],
  ],
)

testSchema(
  'sender of documents',
  documentSubmissionStep2Schema,
  { customerName: 'CHAN Tai Man', hkid: HKID, contactNo: '61234567', recaptcha: 'token' },
  [
    [{ customerName: 'Chan1' }, { customerName: 'documentSubmission:error_name_format' }],
    [
      { customerName: '', hkid: {}, contactNo: '', recaptcha: '' },
      {
        customerName: 'documentSubmission:error_name_empty',
        hkid: 'personalInfo:form_error_invalid_hkid',
        contactNo: 'mobileVerification:form_error_invalid_mobile',
        recaptcha: 'documentSubmission:error_captcha_empty',
      },
    ],
  ],
)

// The ticked card makes the gift and the collection method required, and BRANCH then requires a
// branch as well. MAIL needs none, as the base values show.
testSchema(
  'credit card',
  crossSellProductSchema,
  {
    checkBoxCreditCard: true,
    welcomeGift: { id: 1 },
    cardCollectMethod: 'MAIL',
  },
  [
    [
      { welcomeGift: undefined, cardCollectMethod: '' },
      {
        welcomeGift: 'crossSell:form_gift_required',
        cardCollectMethod: 'crossSell:form_collection_method_required',
      },
    ],
    [{ cardCollectMethod: 'BRANCH' }, { cardCollectBranch: 'crossSell:form_pick_up_branch_required' }],
    [{ cardCollectMethod: 'BRANCH', cardCollectBranch: '001' }, {}],
    // Without the card, no branch is needed.
    [{ checkBoxCreditCard: false, welcomeGift: undefined, cardCollectMethod: 'BRANCH' }, {}],
  ],
)
