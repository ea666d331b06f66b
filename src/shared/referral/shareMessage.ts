import { trackCurrentScreen, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { i18n, type LanguageCode } from '@/i18n/translator'
import { copyText } from '@/platform/clipboard'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { settings } from '@/platform/settings'
import { shareText } from '@/platform/shareSheet'
import { storage } from '@/platform/storage'
import { toast } from '@/ui/feedback/toast'

declare module '@/core/navigation' {
  interface RouteParams {
    /** With `onConfirm` the customer can accept the terms. With `readonly` the screen only shows them. */
    MGMTermsAndConditions: { onConfirm: () => void } | { readonly: true }
  }
}

/** The branch that paid out the last loan of the code's owner, as the gateway names it. */
const BRANCH = { ECD: 'ECD', PCC: 'PCC', OB: 'Other Branch' } as const

/** The part of the web site that the friend's link leads to. */
const BRANCH_MAPPING: Readonly<Record<string, string>> = { [BRANCH.ECD]: 'ima', [BRANCH.OB]: 'branch' }

/**
 * Returns the message with which a customer refers friends. It ends with a link that brings the referral code into the
 * app. `lastDbBranch`, the branch that paid out the customer's last loan, decides which page the link opens. Without a
 * code, the link leads to the referral programme.
 */
export function constructShareMgmMessage(lng: LanguageCode, referralCode: string, lastDbBranch: string) {
  const page = `${settings.websiteHost}/${lng}/mgm`
  if (!referralCode) return i18n.t('mgm:canned_message_generic', { lng, url: page })
  const url = `${page}/${BRANCH_MAPPING[lastDbBranch] ?? 'ima'}/${referralCode}`
  return i18n.t('mgm:canned_message_logged_in', { lng, url, referralCode })
}

/** Copies the message for friends, and shows a toast with the result. */
export async function copyMgmMsgToClipboard(message: string) {
  try {
    await copyText(message)
    toast.hideAll()
    toast.show(i18n.t('mgm:referral_code_copied'))
  } catch {
    toast.show(i18n.t('common:copy_failed'), { type: 'error' })
  }
}

/** Opens the share sheet. Also copies the message, because some apps take no text from the share sheet. */
async function shareMessage(message: string) {
  try {
    await shareText(message)
    await copyText(message)
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

/**
 * Opens the share sheet with the message that `constructShareMgmMessage(...details)` returns, and copies the message
 * too. If the customer hasn't accepted the terms of the referral programme yet, opens these first. The share sheet then
 * opens once they accept.
 */
export async function handleShare(...details: Parameters<typeof constructShareMgmMessage>) {
  const isHere = trackCurrentScreen()
  const share = () => void shareMessage(constructShareMgmMessage(...details))
  const hasAgreed = (await storage.get(STORAGES.MGM_CONSENT).catch(() => null)) === 'true'
  if (hasAgreed) share()
  else if (isHere()) navigate(ROUTES.MGMTermsAndConditions, { onConfirm: share })
}
