import type PDFDocument from 'pdfkit'

/** Jest can't load the ES modules that PDFKit uses. So Node.js loads them, in tests too. */
const load = process.getBuiltinModule('node:module').createRequire(__filename)

/** Creates an empty PDF document. PDFKit is loaded at the first call, which keeps the gateway's start fast. */
export const newPdf = (options: ConstructorParameters<typeof PDFDocument>[0]) =>
  new (load('pdfkit') as typeof PDFDocument)(options)
