import { base64ToBlob } from './base64'
import { phone } from './simulatedPhone'
import type { FileToSave } from './savedFiles'

/** Downloads the file in the browser, and adds its name to `phone.savedFiles`, where tests can read it. */
export async function saveFile({ base64, fileName, mimeType }: FileToSave): Promise<void> {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(await base64ToBlob(base64, mimeType))
  link.download = fileName
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
  phone.savedFiles.push(fileName)
}
