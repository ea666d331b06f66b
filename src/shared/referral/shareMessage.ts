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
    /** Asks for consent, or only shows the terms. */
    MGMTermsAndConditions: { onConfirm: () => void } | { readonly: true }
  }
}

/** Where the last loan of a code's owner was paid out, as the gateway names it. */
const BRANCH = { ECD: 'ECD', PCC: 'PCC', OB: 'Other Branch' } as const

/** The part of the web site that welcomes the friend. */
const BRANCH_MAPPING: Readonly<Record<string, string>> = { [BRANCH.ECD]: 'ima', [BRANCH.OB]: 'branch' }

/** What a customer sends to friends. It ends in a link that brings the code back into the app. */
export function constructShareMgmMessage(lng: LanguageCode, referralCode: string, lastDbBranch: string) {
  const page = `${settings.websiteHost}/${lng}/mgm`
  if (!referralCode) return i18n.t('mgm:canned_message_generic', { lng, url: page })
  const url = `${page}/${BRANCH_MAPPING[lastDbBranch] ?? 'ima'}/${referralCode}`
  return i18n.t('mgm:canned_message_logged_in', { lng, url, referralCode })
}

export async function copyMgmMsgToClipboard(message: string) {
  try {
    await copyText(message)
    toast.hideAll()
    toast.show(i18n.t('mgm:referral_code_copied'))
  } catch {
    toast.show(i18n.t('common:copy_failed'), { type: 'error' })
  }
}

/** Some apps take no text from the share sheet, so it can be pasted too. */
async function shareMessage(message: string) {
  try {
    await shareText(message)
    await copyText(message)
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

/** Before the first share the customer agrees to the terms of the programme. */
export async function handleShare(...details: Parameters<typeof constructShareMgmMessage>) {
  const isHere = trackCurrentScreen()
  const share = () => void shareMessage(constructShareMgmMessage(...details))
  const hasAgreed = (await storage.get(STORAGES.MGM_CONSENT).catch(() => null)) === 'true'
  if (hasAgreed) share()
  else if (isHere()) navigate(ROUTES.MGMTermsAndConditions, { onConfirm: share })
}
