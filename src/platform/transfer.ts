import { inOneLine } from './base64'
import { quote } from './quote'

/** One part of a multipart body: a text, or a file whose bytes come as base64 text. */
export type TransferPart = { name: string; contentType?: string } & (
  { text: string } | { base64: string; fileName: string }
)
export type TransferRequest = {
  url: string
  headers: Record<string, string>
  parts: TransferPart[]
  timeoutInMs: number
}
export type TransferReply = { status: number; headers: Record<string, string>; data: string }

/** Any HTTP status resolves. No reply fails, and so does one that takes too long, with "TIMEOUT". */
export function sendMultipart({ url, headers, parts, timeoutInMs }: TransferRequest): Promise<TransferReply> {
  const body = new Form()
  for (const part of parts) body.append(part.name, toValue(part) as never)

  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open('POST', url)
    for (const [name, value] of Object.entries(headers)) {
      // The system writes this one, with the boundary that it chose.
      if (name.toLowerCase() !== 'content-type') request.setRequestHeader(name, value)
    }
    request.timeout = timeoutInMs
    const startedAt = Date.now()
    request.onload = () => {
      const { status, responseText } = request
      resolve({ status, headers: readHeaders(request.getAllResponseHeaders()), data: responseText })
    }
    // Android tells of a late reply as of any other failure.
    request.onerror = () => reject(new Error(Date.now() - startedAt < timeoutInMs ? 'Network Error' : 'TIMEOUT'))
    request.ontimeout = () => reject(new Error('TIMEOUT'))
    request.send(body)
  })
}

type NativePart = { fieldName: string; name?: string; headers: Record<string, string> }

class Form extends FormData {
  /** React Native writes a file's name as in an address, "%E8%BA%AB.jpg", and so would the lender read it. */
  getParts() {
    const parts = (FormData.prototype as unknown as { getParts(): NativePart[] }).getParts.call(this)
    for (const { fieldName, name, headers } of parts) {
      if (name) headers['content-disposition'] = `form-data; name="${fieldName}"; filename="${quote(name)}"`
    }
    return parts
  }
}

/** React Native writes a record with `string` as a text part, and reads one with `uri` as a file. */
function toValue(part: TransferPart) {
  if ('text' in part) return part.contentType ? { string: part.text, type: part.contentType } : part.text
  const type = part.contentType ?? 'application/octet-stream'
  // A line break inside the address would hold iOS up for ever.
  return { uri: `data:${type};base64,${inOneLine(part.base64)}`, type, name: part.fileName }
}

const readHeaders = (text: string) =>
  Object.fromEntries(
    text
      .split('\r\n')
      .filter(Boolean)
      .map(line => {
        const colon = line.indexOf(':')
        return [line.slice(0, colon).toLowerCase(), line.slice(colon + 1).trim()]
      }),
  )
