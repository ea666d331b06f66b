/**
 * Removes the line breaks that some native modules put into base64 text. It avoids a regular expression, which is slow
 * on large files.
 */
export const removeLineBreaks = (base64: string) => base64.replaceAll('\n', '').replaceAll('\r', '')

const SLICE = 2 ** 20

/**
 * Converts base64 text to a blob. `type` is the blob's media type. The app stays responsive, even with a large file.
 */
export async function base64ToBlob(base64: string, type?: string): Promise<Blob> {
  const text = removeLineBreaks(base64)
  const parts: BlobPart[] = []
  for (let start = 0; start < text.length; start += SLICE) {
    const characters = atob(text.slice(start, start + SLICE))
    const bytes = new Uint8Array(characters.length)
    for (let at = 0; at < characters.length; at++) bytes[at] = characters.charCodeAt(at)
    parts.push(bytes)
    await new Promise(resolve => setTimeout(resolve))
  }
  return new Blob(parts, { type })
}

/** Returns the content of a blob as base64 text. Rejects if the blob can't be read. */
export const blobToBase64 = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve((reader.result as string).replace(/^.*?,/, ''))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(blob)
  })
