import { toBlob } from './base64'
import { quote } from './quote'
import type { TransferPart, TransferReply, TransferRequest } from './transfer'

/**
 * Sends a POST request with several parts, such as files. Resolves with the response for every HTTP status. It builds
 * the body itself, because a browser's `FormData` can't set the content type of a text.
 */
export async function sendMultipart({ url, headers, parts, timeoutInMs }: TransferRequest): Promise<TransferReply> {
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

const contentOf = (part: TransferPart) => ('text' in part ? part.text : toBlob(part.base64))

function headOf(part: TransferPart, boundary: string) {
  const fileName = 'fileName' in part ? `; filename="${quote(part.fileName)}"` : ''
  const contentType = part.contentType ?? ('fileName' in part ? 'application/octet-stream' : undefined)
  return [
    `--${boundary}`,
    `Content-Disposition: form-data; name="${quote(part.name)}"${fileName}`,
    ...(contentType ? [`Content-Type: ${contentType}`] : []),
    '\r\n',
  ].join('\r\n')
}
