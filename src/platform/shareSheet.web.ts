import { hasPage } from './page'
import { phone } from './pretendedPhone'
import { fetchCode } from './sharedCode'
import type { shareText as onPhone } from './shareSheet'

/**
 * Opens a simulated share sheet. If the user sends the text, it is added to `phone.shared`, where tests can read it.
 * Unit tests have no share sheet, so there it is always added.
 */
export const shareText: typeof onPhone = async text => {
  if (!hasPage() || (await isSent(text))) phone.shared.push(text)
}

async function isSent(text: string) {
  const { showShareSheet } = await fetchCode(() => import('./simulated/dialogs'))
  return showShareSheet(text)
}
