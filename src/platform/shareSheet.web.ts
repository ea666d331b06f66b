import { hasPage } from './page'
import { phone } from './pretendedPhone'
import { fetchCode } from './sharedCode'
import type { shareText as onPhone } from './shareSheet'

export const shareText: typeof onPhone = async text => {
  if (!hasPage() || (await isSent(text))) phone.shared.push(text)
}

async function isSent(text: string) {
  const { offerToSend } = await fetchCode(() => import('./pretended/questions'))
  return offerToSend(text)
}
