/** Some readers break a file's text into lines. A pattern would hold a slow phone up: it is tried at each letter. */
export const inOneLine = (base64: string) => base64.replaceAll('\n', '').replaceAll('\r', '')

const SLICE = 2 ** 20

/** Decodes slice by slice, so that the page stays awake while a large file goes through. */
export async function toBlob(base64: string, type?: string): Promise<Blob> {
  const text = inOneLine(base64)
  const pieces: BlobPart[] = []
  for (let start = 0; start < text.length; start += SLICE) {
    const letters = atob(text.slice(start, start + SLICE))
    const bytes = new Uint8Array(letters.length)
    for (let at = 0; at < letters.length; at++) bytes[at] = letters.charCodeAt(at)
    pieces.push(bytes)
    await new Promise(resolve => setTimeout(resolve))
  }
  return new Blob(pieces, { type })
}

export const toBase64 = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve((reader.result as string).replace(/^.*?,/, ''))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(blob)
  })
