export type UploadedDocument = {
  uuid: string
  /** "docs." followed by the kind of document. */
  docType: string
  fileName: string
  /** The MIME type. */
  fileType: string
  /** Base64 text. */
  content: string
}

export type DocumentKind =
  'bankATMCardProof' | 'identificationDocument' | 'addressProof' | 'workProof' | 'otherDocument'
