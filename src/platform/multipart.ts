import { removeLineBreaks } from './base64'
import { escapeMultipartName } from './multipartNames'

/** One part of a multipart request: a text, or a file as base64 text. */
export type MultipartPart = { name: string; contentType?: string } & (
  { text: string } | { base64: string; fileName: string }
)
export type MultipartRequest = {
  url: string
  headers: Record<string, string>
  parts: MultipartPart[]
  timeoutInMs: number
}
export type MultipartResponse = { status: number; headers: Record<string, string>; data: string }

/**
 * Sends a POST request with several parts, such as files. Resolves to the response, even if the HTTP status is an
 * error. Rejects if the connection fails. Rejects with the message "TIMEOUT" if there is no response after
 * `timeoutInMs`. iOS counts this time anew whenever data is transferred.
 */
export function sendMultipart({ url, headers, parts, timeoutInMs }: MultipartRequest): Promise<MultipartResponse> {
  const body = new Form()
  for (const part of parts) body.append(part.name, toValue(part) as never)

  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open('POST', url)
    for (const [name, value] of Object.entries(headers)) {
      // The system sets this header, because it chooses the boundary.
      if (name.toLowerCase() !== 'content-type') request.setRequestHeader(name, value)
    }
    request.timeout = timeoutInMs
    const startedAt = Date.now()
    request.onload = () => {
      const { status, responseText } = request
      resolve({ status, headers: readHeaders(request.getAllResponseHeaders()), data: responseText })
    }
    // Android reports a timeout like any other failure.
    request.onerror = () => reject(new Error(Date.now() - startedAt < timeoutInMs ? 'Network Error' : 'TIMEOUT'))
    request.ontimeout = () => reject(new Error('TIMEOUT'))
    request.send(body)
  })
}

type NativePart = { fieldName: string; name?: string; headers: Record<string, string> }

class Form extends FormData {
  /** React Native encodes the name of a file as in an address. The lender would read "%E8%BA%AB.jpg". */
  getParts() {
    const parts = (FormData.prototype as unknown as { getParts(): NativePart[] }).getParts.call(this)
    for (const { fieldName, name, headers } of parts) {
      if (name)
        headers['content-disposition'] = `form-data; name="${fieldName}"; filename="${escapeMultipartName(name)}"`
    }
    return parts
  }
}

/** React Native sends an object with `string` as a text, and an object with `uri` as a file. */
function toValue(part: MultipartPart) {
  if ('text' in part) return part.contentType ? { string: part.text, type: part.contentType } : part.text
  const type = part.contentType ?? 'application/octet-stream'
  // A line break in this address would block iOS for ever.
  return { uri: `data:${type};base64,${removeLineBreaks(part.base64)}`, type, name: part.fileName }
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
