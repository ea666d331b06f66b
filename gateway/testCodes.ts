import { readFileSync } from 'node:fs'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'

/** The reader's own program. Elsewhere it would be fetched from the network. */
const PROGRAM = 'node_modules/zxing-wasm/dist/reader/zxing_reader.wasm'

let isReady = false

/** What a shop's till or a banking app reads in a picture: the codes' kinds and texts. */
export async function readCodes(picture: Parameters<typeof readBarcodes>[0]) {
  if (!isReady) prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(readFileSync(PROGRAM)).buffer } })
  isReady = true
  return (await readBarcodes(picture)).map(({ format, text }) => ({ format, text }))
}
