// Jest imports this in place of .wasm files. Unit tests have no server, so the address of the file holds its bytes.
const { readFileSync } = require('node:fs')
const { join } = require('node:path')

const file = join(__dirname, '../../../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite.wasm')

module.exports = `data:application/wasm;base64,${readFileSync(file, 'base64')}`
