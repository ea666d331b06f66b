import { hasDocument } from './htmlDocument'
import { phone } from './simulatedPhone'
import { loadModule } from './sharedCode'
import type { shareText as onPhone } from './shareSheet'

/**
 * Opens a simulated share sheet. If the user sends the text, adds it to `phone.shared`, where tests can read it. Unit
 * tests have no share sheet, so they always find the text in `phone.shared`.
 */
export const shareText: typeof onPhone = async text => {
  if (!hasDocument() || (await isSent(text))) phone.shared.push(text)
}

async function isSent(text: string) {
  const { showShareSheet } = await loadModule(() => import('./simulated/dialogs'))
  return showShareSheet(text)
}
