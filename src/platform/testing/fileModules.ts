import { get, type ClientRequest, type OutgoingHttpHeaders } from 'node:http'
import { Platform } from 'react-native'
import { blobToBase64 } from '../base64'
import { phone } from '../simulatedPhone'

// Simulates the native side of files, the pickers for files and photos, sharing, and the phone's photo album.

const files = new Map<string, Buffer>()
const TYPES: Record<string, string> = { pdf: 'application/pdf', jpeg: 'image/jpeg', png: 'image/png' }

class FileSystemFile {
  constructor(public uri: string) {}
  validatePath() {}
  #bytes() {
    const bytes = files.get(this.uri)
    if (!bytes) throw new Error(`There is no file ${this.uri}`)
    return bytes
  }
  get exists() {
    return files.has(this.uri)
  }
  get size() {
    return this.#bytes().length
  }
  get type() {
    return TYPES[this.uri.split('.').at(-1)!] ?? ''
  }
  create({ overwrite = false } = {}) {
    this.#expectFree(this.uri, overwrite)
    files.set(this.uri, Buffer.alloc(0))
  }
  /** Throws if there is a file already. Phones only replace one with `overwrite`. */
  #expectFree(uri: string, overwrite = false) {
    if (files.has(uri) && !overwrite) throw new Error(`There is a file ${uri} already`)
  }
  write(content: string, { encoding }: { encoding: 'base64' }) {
    phone.failIfStorageFull()
    files.set(this.uri, Buffer.from(content, encoding))
  }
  base64 = async () => this.#bytes().toString('base64')
  async move(target: FileSystemFile, { overwrite = false } = {}) {
    this.#expectFree(target.uri, overwrite)
    files.set(target.uri, this.#bytes())
    this.delete()
    this.uri = target.uri
  }
  rename(name: string) {
    const bytes = this.#bytes()
    const uri = this.uri.replace(/[^/]*$/, name)
    this.#expectFree(uri)
    this.delete()
    this.uri = uri
    files.set(uri, bytes)
  }
  open() {
    const bytes = this.#bytes()
    let place = 0
    return { readBytes: (length: number) => new Uint8Array(bytes.subarray(place, (place += length))), close() {} }
  }
  delete() {
    this.#bytes()
    files.delete(this.uri)
  }
}
class FileSystemDirectory {
  constructor(readonly uri: string) {}
  validatePath() {}
  #uris = () => [...files.keys()].filter(uri => uri.startsWith(`${this.uri}/`))
  get exists() {
    return this.#uris().length > 0
  }
  delete() {
    if (!this.exists) throw new Error('path does not exist')
    this.#uris().forEach(uri => files.delete(uri))
  }
  createFile(name: string) {
    if (Number(phone.conditions.systemVersion ?? 15) < 11) throw new Error('Missing WRITE permission')
    const file = new FileSystemFile(`${this.uri}/${encodeURI(name)}`)
    // An existing file is no error here.
    if (!file.exists) file.create()
    return file
  }
  listAsRecords() {
    return this.#uris()
      .map(uri => ({ uri, isDirectory: false }))
      .filter(({ uri }) => !uri.slice(this.uri.length + 1).includes('/'))
  }
}

/**
 * Sends a GET request to an `http:` address. Resolves to the status, the content type and the body of the response,
 * whatever the status is. Rejects if the connection fails. `onStart` gets the request, for example to cancel it.
 */
export function fetchBytes(url: string, headers: OutgoingHttpHeaders, onStart?: (request: ClientRequest) => void) {
  return new Promise<{ status: number; type: string; bytes: Buffer }>((resolve, reject) => {
    const call = get(url, { headers, agent: false }, reply => {
      const chunks: Buffer[] = []
      reply.on('data', piece => chunks.push(piece))
      reply.on('error', reject)
      reply.on('end', () =>
        resolve({
          status: reply.statusCode!,
          type: reply.headers['content-type'] ?? '',
          bytes: Buffer.concat(chunks),
        }),
      )
    })
    call.on('error', reject)
    onStart?.(call)
  })
}

/** Writes the file once the whole response has arrived, and only if its status is good. */
class FileSystemDownloadTask {
  #call?: ClientRequest
  async start(address: string, { uri }: FileSystemFile) {
    const { status, bytes } = await fetchBytes(address, {}, call => (this.#call = call))
    if (status < 200 || status > 299) throw new Error(`server returned HTTP ${status}`)
    phone.failIfStorageFull()
    files.set(uri, bytes)
    return uri
  }
  cancel() {
    this.#call?.destroy(new Error('cancelled'))
  }
}

/** Returns the URIs of all files on the simulated phone. Use it to check that temporary files were deleted. */
export const getFileUris = () => [...files.keys()]
/** Returns the content of a file on the simulated phone, or undefined if there is none. */
export const readFile = (uri: string) => files.get(uri)
/** Writes a file on the simulated phone, in place of an earlier one. */
export const writeFile = (uri: string, bytes: Buffer) => void files.set(uri, bytes)

let stored = 0

/** Writes a file into a new folder of the simulated phone's cache, and returns its URI. */
export function writeCacheFile(name: string, bytes: Buffer) {
  const uri = `file:///cache/${stored++}/${encodeURIComponent(name)}`
  files.set(uri, bytes)
  return uri
}

/** Returns the file that the test has prepared with `phone.answer('file', …)`, or null if the user picks none. */
async function pickFile() {
  const file = await phone.ask('file', async () => null)
  if (file instanceof Error) throw file
  return file && { name: file.name, type: file.type, bytes: Buffer.from(await blobToBase64(file), 'base64') }
}

const cancelled = { canceled: true, assets: null }

/**
 * The app gets a copy. Android's picker leaves a second one behind, which it makes while it looks up the photo's path.
 */
async function pickPhoto() {
  const photo = await pickFile()
  if (!photo) return cancelled
  if (Platform.OS === 'android') files.set(`file:///cache/rn_image_picker_lib_temp_${stored++}.jpeg`, photo.bytes)
  const asset = { uri: writeCacheFile('1.jpeg', photo.bytes), fileName: photo.name, mimeType: photo.type }
  return { canceled: false, assets: [asset] }
}

/** Resizes a photo. Photos are texts in tests: `3000x4000` is a photo of that size. */
function manipulate(uri: string) {
  const [, width, height] = /^(\d+)x(\d+)/.exec(files.get(uri)!.toString())!.map(Number)
  let size = { width: width!, height: height! }
  const editor = {
    resize(newSize: typeof size) {
      size = newSize
      return editor
    },
    renderAsync: async () => ({
      ...size,
      saveAsync: async ({ compress }: { compress: number }) => ({
        uri: writeCacheFile('2.jpeg', Buffer.from(`${size.width}x${size.height} at ${compress}`)),
      }),
    }),
  }
  return editor
}

/** iOS always puts a copy into the app's inbox, even if the app wants one in its cache. */
async function pickDocument({ copyToCacheDirectory }: { copyToCacheDirectory: boolean }) {
  const file = await pickFile()
  if (!file) return cancelled
  const { name, type: mimeType, bytes } = file
  const inbox = Platform.OS === 'ios' ? writeCacheFile(name, bytes) : 'content://documents/1'
  const uri = copyToCacheDirectory ? writeCacheFile(name, bytes) : inbox
  return { canceled: false, assets: [{ uri, name, mimeType, size: bytes.length }] }
}

/** Returns how many files there are on the simulated phone. */
export const countFiles = () => files.size

const launchPicker = (_options: object, answer: (result: object) => void) =>
  void pickPhoto().then(answer, ({ message }: Error) => answer({ errorCode: 'others', errorMessage: message }))

/** Reads the size of an image on a server from its address, such as `banner-600x400.png`. */
const ImageLoader = {
  async getSize(address: string) {
    const [, width, height] = /(\d+)x(\d+)/.exec(address)?.map(Number) ?? []
    if (!width || !height) throw new Error(`Failed to getSize of ${address}`)
    return Platform.OS === 'ios' ? [width, height] : { width, height }
  },
}

export const imageModules = {
  ImagePicker: { launchCamera: launchPicker, launchImageLibrary: launchPicker },
  ImageLoader,
}

export const fileModules = {
  FileSystem: {
    FileSystemFile,
    FileSystemDirectory,
    FileSystemDownloadTask,
    cacheDirectory: 'file:///cache',
    documentDirectory: 'file:///documents',
  },
  ExpoSharing: { shareAsync: async (uri: string) => void phone.opened.push(uri) },
  ExpoImageManipulator: { manipulate },
  ExpoDocumentPicker: { getDocumentAsync: pickDocument },
  ExpoMediaLibraryNext: {
    Asset: class {
      static async create(uri: string) {
        if (!files.has(uri)) throw new Error(`There is no file ${uri}`)
        phone.failIfStorageFull()
        phone.savedFiles.push(uri.split('/').at(-1)!)
      }
    },
    Album: class {},
    Query: class {},
    requestPermissionsAsync: async () => ({ granted: phone.conditions.permissions.photos === 'granted' }),
  },
}
