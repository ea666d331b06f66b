import { readFileSync } from 'node:fs'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'

/** The library's WebAssembly file. By default it would be downloaded. */
const PROGRAM = 'node_modules/zxing-wasm/dist/reader/zxing_reader.wasm'

let isReady = false

/**
 * Finds all barcodes and QR codes in a picture, and returns the format and text of each. `picture` is the bytes of an
 * image file, or pixels as `ImageData`.
 */
export async function decodeBarcodes(picture: Parameters<typeof readBarcodes>[0]) {
  if (!isReady) prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(readFileSync(PROGRAM)).buffer } })
  isReady = true
  return (await readBarcodes(picture)).map(({ format, text }) => ({ format, text }))
}
