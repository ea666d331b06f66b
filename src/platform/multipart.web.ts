import { base64ToBlob } from './base64'
import { escapeMultipartName } from './multipartNames'
import type { MultipartPart, MultipartResponse, MultipartRequest } from './multipart'

/**
 * Sends a POST request with several parts, such as files. Resolves to the response, even if the HTTP status is an
 * error. Rejects if the connection fails. Rejects with the message "TIMEOUT" if there is no response after
 * `timeoutInMs`.
 */
export async function sendMultipart({
  url,
  headers,
  parts,
  timeoutInMs,
}: MultipartRequest): Promise<MultipartResponse> {
  // A browser's `FormData` can't set the content type of a text, so this builds the body itself.
  const boundary = `tallyra-${crypto.randomUUID()}`
  const body: BlobPart[] = []
  for (const part of parts) body.push(headOf(part, boundary), await contentOf(part), '\r\n')
  try {
    const reply = await fetch(url, {
      method: 'POST',
      headers: { ...headers, 'Content-Type': `multipart/form-data; boundary=${boundary}` },
      body: new Blob([...body, `--${boundary}--\r\n`]),
      signal: AbortSignal.timeout(timeoutInMs),
    })
    return { status: reply.status, headers: Object.fromEntries(reply.headers), data: await reply.text() }
  } catch (error) {
    throw error instanceof DOMException && error.name === 'TimeoutError' ? new Error('TIMEOUT') : error
  }
}

const contentOf = (part: MultipartPart) => ('text' in part ? part.text : base64ToBlob(part.base64))

function headOf(part: MultipartPart, boundary: string) {
  const fileName = 'fileName' in part ? `; filename="${escapeMultipartName(part.fileName)}"` : ''
  const contentType = part.contentType ?? ('fileName' in part ? 'application/octet-stream' : undefined)
  return [
    `--${boundary}`,
    `Content-Disposition: form-data; name="${escapeMultipartName(part.name)}"${fileName}`,
    ...(contentType ? [`Content-Type: ${contentType}`] : []),
    '\r\n',
  ].join('\r\n')
}
