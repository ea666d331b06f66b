import type PDFDocument from 'pdfkit'

/** Unit tests run the gateway too, and their loader can't read the modules that pdfkit stands on. That of Node.js can. */
const load = process.getBuiltinModule('node:module').createRequire(__filename)

/** An empty document. The library is read when the first is drawn, so that it costs the start nothing. */
export const newPdf = (options: ConstructorParameters<typeof PDFDocument>[0]) =>
  new (load('pdfkit') as typeof PDFDocument)(options)
