import { client } from '@/core/gateway/client'
import { blobToBase64 } from '@/core/helpers/uploadDocuments'
import { GET_FILE_TIMEOUT } from '@/core/tables/timeouts'

const files = new Map<string, string>()

/** A document by its address, in base64. Whoever opens it again need not wait. */
export async function readTermsFile(address: string) {
  const known = files.get(address)
  if (known) return known
  const { data } = await client.get<Blob>(address, { responseType: 'blob', timeout: GET_FILE_TIMEOUT })
  const content = await blobToBase64(data)
  if (!content) throw new Error('The terms can’t be read')
  const file = content.slice(content.indexOf(',') + 1)
  files.set(address, file)
  return file
}

/** What came was no document: a network that asks for a login answers every call with its own page. */
export const forgetTermsFile = (address: string) => void files.delete(address)
