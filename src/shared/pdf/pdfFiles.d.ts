// What the PDF reader comes with, and leaves without types.

declare module '*/pdf.worker.min.mjs' {
  export const WorkerMessageHandler: object
}

declare module '*.bcmap' {
  /** Where the file is served. */
  const address: string
  export default address
}
