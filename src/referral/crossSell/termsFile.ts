import { client } from '@/core/gateway/client'
import { blobToBase64 } from '@/core/helpers/uploadDocuments'
import { GET_FILE_TIMEOUT } from '@/core/tables/timeouts'

const files = new Map<string, string>()

/**
 * Downloads a document, and resolves to it in base64. Keeps it in memory, so that it opens at once the next time.
 * Rejects if the download fails.
 */
export async function fetchTermsFile(address: string) {
  const known = files.get(address)
  if (known) return known
  const { data } = await client.get<Blob>(address, { responseType: 'blob', timeout: GET_FILE_TIMEOUT })
  const content = await blobToBase64(data)
  if (!content) throw new Error('The terms can’t be read')
  const file = content.slice(content.indexOf(',') + 1)
  files.set(address, file)
  return file
}

/**
 * Removes a document from the cache. For a file that turned out to be no document: a network that asks for a login
 * answers every request with a page of its own.
 */
export const removeCachedTermsFile = (address: string) => void files.delete(address)
