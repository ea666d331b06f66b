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
  const body = new FormData()
  for (const part of parts) body.append(part.name, toValue(part) as never)

  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open('POST', url)
    for (const [name, value] of Object.entries(headers)) {
      // The system writes this one, with the boundary that it chose.
      if (name.toLowerCase() !== 'content-type') request.setRequestHeader(name, value)
    }
    request.timeout = timeoutInMs
    request.onload = () => {
      const { status, responseText } = request
      resolve({ status, headers: readHeaders(request.getAllResponseHeaders()), data: responseText })
    }
    request.onerror = () => reject(new Error('Network Error'))
    request.ontimeout = () => reject(new Error('TIMEOUT'))
    request.send(body)
  })
}

/** React Native writes a record with `string` as a text part, and reads one with `uri` as a file. */
function toValue(part: TransferPart) {
  if ('text' in part) return part.contentType ? { string: part.text, type: part.contentType } : part.text
  const type = part.contentType ?? 'application/octet-stream'
  return { uri: `data:${type};base64,${part.base64}`, type, name: part.fileName }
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
