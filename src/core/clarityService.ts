import { sha256Digest } from '@/core/helpers/hash'
import { STORAGES } from '@/core/tables/storageKeys'
import { sessionAnalytics } from '@/platform/sessionAnalytics'
import { settings } from '@/platform/settings'
import { storage } from '@/platform/storage'

const isClarityServiceEnabled = async () => (await storage.get(STORAGES.ENABLE_CLARITY).catch(() => null)) === 'TRUE'

/**
 * Runs `work` if the lender has enabled session recording. Its errors are ignored: recording must not disturb the app.
 */
async function whenOn(work: () => Promise<unknown>) {
  if (!(await isClarityServiceEnabled())) return
  await work().catch(() => undefined)
}

export type AnonymousReason =
  'INVALID_CREDENTIAL' | 'USERNAME_LOCK' | 'SERVER_ERROR' | 'UNKNOWN_ERROR' | 'USER_TERMINATED' | 'USER_LOGOUT'

/** Records sessions with Microsoft Clarity. The access token never goes there, only its SHA-256 digest. */
export const ClarityService = {
  isClarityServiceEnabled,

  initialize: (screenName: string) =>
    whenOn(async () => {
      if (settings.clarityProjectId) await sessionAnalytics.start(settings.clarityProjectId)
      await sessionAnalytics.setScreenName(screenName)
    }),

  startAuthenticatedSession: (userName: string, token: string) =>
    whenOn(() =>
      sessionAnalytics.startNewSession(async () => {
        if (userName) await sessionAnalytics.setCustomUserId(userName)
        if (token) await sessionAnalytics.setCustomSessionId(sha256Digest(token))
      }),
    ),

  startAnonymousSession: (reason?: AnonymousReason) =>
    whenOn(async () => {
      await sessionAnalytics.startNewSession(() => undefined)
      if (reason) await sessionAnalytics.setTag('REASON_STATUS', reason)
    }),

  setCurrentScreenName: (screenName: string) => whenOn(() => sessionAnalytics.setScreenName(screenName)),
}
