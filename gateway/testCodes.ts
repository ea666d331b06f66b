import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { resolve } from 'node:path'

type Picture = Uint8Array | { data: Uint8ClampedArray; width: number; height: number }
type Reader = {
  prepareZXingModule(options: { overrides: { wasmBinary: ArrayBuffer } }): void
  readBarcodes(picture: Picture): Promise<{ format: string; text: string }[]>
}

let reader: Reader | undefined

/** It comes as a program for browsers, which has to be handed to it. */
function load() {
  const reader = createRequire(resolve('package.json'))('zxing-wasm/reader') as Reader
  const program = readFileSync('node_modules/zxing-wasm/dist/reader/zxing_reader.wasm')
  reader.prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(program).buffer } })
  return reader
}

/** What a shop's till or a banking app reads in a picture: the codes' kinds and texts. */
export async function readCodes(picture: Picture) {
  reader ??= load()
  return (await reader.readBarcodes(picture)).map(({ format, text }) => ({ format, text }))
}
