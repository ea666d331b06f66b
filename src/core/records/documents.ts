/** A file that somebody picked for the lender. */
export type UploadedDocument = {
  uuid: string
  /** "docs." and the kind of document. */
  docType: string
  fileName: string
  /** The MIME type. */
  fileType: string
  /** Base64 text. */
  content: string
}

/** The kinds of document that forms ask for. */
export type DocumentKind =
  'bankATMCardProof' | 'identificationDocument' | 'addressProof' | 'workProof' | 'otherDocument'
