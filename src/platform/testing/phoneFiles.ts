import { get, type ClientRequest, type OutgoingHttpHeaders } from 'node:http'
import { Platform } from 'react-native'
import { toBase64 } from '../base64'
import { phone } from '../pretendedPhone'

// The native side of files, of whatever hands them over, and of the customer's photos.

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
    this.#takePlace(this.uri, overwrite)
    files.set(this.uri, Buffer.alloc(0))
  }
  /** No file takes the place of another by itself. */
  #takePlace(uri: string, overwrite = false) {
    if (files.has(uri) && !overwrite) throw new Error(`There is a file ${uri} already`)
  }
  write(content: string, { encoding }: { encoding: 'base64' }) {
    phone.needRoom()
    files.set(this.uri, Buffer.from(content, encoding))
  }
  base64 = async () => this.#bytes().toString('base64')
  async move(target: FileSystemFile, { overwrite = false } = {}) {
    this.#takePlace(target.uri, overwrite)
    files.set(target.uri, this.#bytes())
    this.delete()
    this.uri = target.uri
  }
  rename(name: string) {
    const bytes = this.#bytes()
    const uri = this.uri.replace(/[^/]*$/, name)
    this.#takePlace(uri)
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
  #inside = () => [...files.keys()].filter(uri => uri.startsWith(`${this.uri}/`))
  get exists() {
    return this.#inside().length > 0
  }
  delete() {
    if (!this.exists) throw new Error('path does not exist')
    this.#inside().forEach(uri => files.delete(uri))
  }
  createFile(name: string) {
    if (Number(phone.conditions.systemVersion ?? 15) < 11) throw new Error('Missing WRITE permission')
    const file = new FileSystemFile(`${this.uri}/${encodeURI(name)}`)
    // It doesn't mind one that is there.
    if (!file.exists) file.create()
    return file
  }
  listAsRecords() {
    return this.#inside()
      .map(uri => ({ uri, isDirectory: false }))
      .filter(({ uri }) => !uri.slice(this.uri.length + 1).includes('/'))
  }
}

/** What a server answers. */
export function ask(address: string, headers: OutgoingHttpHeaders, begun?: (call: ClientRequest) => void) {
  return new Promise<{ status: number; type: string; bytes: Buffer }>((resolve, reject) => {
    const call = get(address, { headers, agent: false }, reply => {
      const pieces: Buffer[] = []
      reply.on('data', piece => pieces.push(piece))
      reply.on('error', reject)
      reply.on('end', () =>
        resolve({
          status: reply.statusCode!,
          type: reply.headers['content-type'] ?? '',
          bytes: Buffer.concat(pieces),
        }),
      )
    })
    call.on('error', reject)
    begun?.(call)
  })
}

/** A file is there when it has come whole, and only if the server had it. */
class FileSystemDownloadTask {
  #call?: ClientRequest
  async start(address: string, { uri }: FileSystemFile) {
    const { status, bytes } = await ask(address, {}, call => (this.#call = call))
    if (status < 200 || status > 299) throw new Error(`server returned HTTP ${status}`)
    phone.needRoom()
    files.set(uri, bytes)
    return uri
  }
  cancel() {
    this.#call?.destroy(new Error('cancelled'))
  }
}

export const filesLeft = () => [...files.keys()]
export const readFile = (uri: string) => files.get(uri)
export const keepFile = (uri: string, bytes: Buffer) => void files.set(uri, bytes)

let stored = 0

export function store(name: string, bytes: Buffer) {
  const uri = `file:///cache/${stored++}/${encodeURIComponent(name)}`
  files.set(uri, bytes)
  return uri
}

async function handOver() {
  const file = await phone.ask('file', async () => null)
  if (file instanceof Error) throw file
  return file && { name: file.name, type: file.type, bytes: Buffer.from(await toBase64(file), 'base64') }
}

const nothing = { canceled: true, assets: null }

/** The app gets a copy. Android tells what the photo was before, and makes another copy to find that out. */
async function handOverPhoto() {
  const photo = await handOver()
  if (!photo) return nothing
  if (Platform.OS === 'android') files.set(`file:///cache/rn_image_picker_lib_temp_${stored++}.jpeg`, photo.bytes)
  const asset = { uri: store('1.jpeg', photo.bytes), fileName: photo.name, mimeType: photo.type }
  return { canceled: false, assets: [asset] }
}

/** Photos are words here: "3000x4000" is one of that size. */
function manipulate(uri: string) {
  const [, width, height] = /^(\d+)x(\d+)/.exec(files.get(uri)!.toString())!.map(Number)
  let size = { width: width!, height: height! }
  const editor = {
    resize(wanted: typeof size) {
      size = wanted
      return editor
    },
    renderAsync: async () => ({
      ...size,
      saveAsync: async ({ compress }: { compress: number }) => ({
        uri: store('2.jpeg', Buffer.from(`${size.width}x${size.height} at ${compress}`)),
      }),
    }),
  }
  return editor
}

/** An iPhone puts a copy in the app's inbox, whether the app asks for one of its own or not. */
async function handOverDocument({ copyToCacheDirectory }: { copyToCacheDirectory: boolean }) {
  const file = await handOver()
  if (!file) return nothing
  const { name, type: mimeType, bytes } = file
  const inbox = Platform.OS === 'ios' ? store(name, bytes) : 'content://documents/1'
  const uri = copyToCacheDirectory ? store(name, bytes) : inbox
  return { canceled: false, assets: [{ uri, name, mimeType, size: bytes.length }] }
}

export const copiesLeft = () => files.size

const answerWithPhoto = (_options: object, answer: (result: object) => void) =>
  void handOverPhoto().then(answer, ({ message }: Error) => answer({ errorCode: 'others', errorMessage: message }))

/** Pictures of a server have their size in their name. */
const ImageLoader = {
  async getSize(address: string) {
    const [, width, height] = /(\d+)x(\d+)/.exec(address)?.map(Number) ?? []
    if (!width || !height) throw new Error(`Failed to getSize of ${address}`)
    return Platform.OS === 'ios' ? [width, height] : { width, height }
  },
}

export const pictureModules = {
  ImagePicker: { launchCamera: answerWithPhoto, launchImageLibrary: answerWithPhoto },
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
  ExpoDocumentPicker: { getDocumentAsync: handOverDocument },
  ExpoMediaLibraryNext: {
    Asset: class {
      static async create(uri: string) {
        if (!files.has(uri)) throw new Error(`There is no file ${uri}`)
        phone.needRoom()
        phone.savedFiles.push(uri.split('/').at(-1)!)
      }
    },
    Album: class {},
    Query: class {},
    requestPermissionsAsync: async () => ({ granted: phone.conditions.permissions.photos === 'granted' }),
  },
}
