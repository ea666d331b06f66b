// Files of the PDF library that have no types.

declare module '*/pdf.worker.min.mjs' {
  export const WorkerMessageHandler: object
}

declare module '*.bcmap' {
  /** The address from which the file is served. */
  const address: string
  export default address
}
