import { i18n } from '@/i18n/translator'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { push } from '@/platform/push'
import { isConnected } from '@/platform/reachability'
import { whenFound } from '@/platform/reachabilityAtReturn'
import { storage } from '@/platform/storage'
import { showAlert } from '@/core/alerts'
import { currentRoute, goBack, navigate, navigationRef, type PopUpParams } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { describeReply } from './client'
import { DeviceInfoService, type DeviceInfo } from './deviceInfoService'
import { readToken } from './token'
import type { GatewayReply } from './types'

export function captureErrorWithExtraData(value: unknown) {
  const { error, message, originalError } = (value ?? {}) as Record<string, unknown>
  captureExceptionToSentry(error ?? message ?? originalError ?? value)
}

/** The user has read that the network is gone, and it has not come back since. */
let isLossKnown = false

/** Tells the user when there is no network; of what they didn't ask for themselves only once. */
export async function networkChecking(silent = false) {
  await whenFound()
  if (await isConnected()) {
    isLossKnown = false
    return true
  }
  if (!silent || !isLossKnown) tell({ message: i18n.t('common:SYSTEM.NO_NETWORK_MSG') })
  isLossKnown = navigationRef.isReady()
  return false
}

const told = new Set<string | undefined>()

function tell(alert: PopUpParams) {
  if (isSaid(alert)) return
  told.add(alert.message)
  navigate(ROUTES.AlertPopUp, { ...alert, showCloseIcon: false })
}

/** Who asked may have told the user already, with a button that leads on. */
function isSaid({ message }: PopUpParams) {
  const top = currentRoute()
  return top?.name === ROUTES.AlertPopUp && (top.params as PopUpParams | undefined)?.message === message
}

/** Closes the alerts of failed calls. Nobody need read them once the lender is back. */
export function takeBackAlerts() {
  for (const _message of told) {
    const top = currentRoute()
    if (top?.name === ROUTES.AlertPopUp && told.has((top.params as PopUpParams).message)) goBack()
  }
  told.clear()
}

/** A reply that a content-delivery network gave in place of the gateway. */
export function isVpnError(reply: (Pick<GatewayReply, 'headers'> & { data?: unknown }) | undefined) {
  const { headers, data } = reply ?? {}
  if (!headers) return false
  if (headers['cf-ray'] || headers['cf-cache-status']) return true
  return Boolean(headers['akamai-grn']) && typeof data === 'string' && data.includes('Access Denied')
}

export async function finaliseHeaders(headers: Record<string, string>, deviceInfo?: Pick<DeviceInfo, 'uuid'>) {
  const [info, token] = await Promise.all([
    deviceInfo ?? DeviceInfoService().getDeviceInfo(),
    push.token().catch(() => undefined),
  ])
  if (token) headers['X-PUSH-RECEIVER'] = token
  headers['X-DEVICE-ID'] = info.uuid
  return headers
}

/** The lender has answered, if only with a no. One in trouble, or too late, may have done what it was asked for. */
export const isAnswered = (status?: number) => !!status && status < 500 && status !== 408

const endedSessions = new Set<string>()

/** Whoever has logged out, or in as somebody else, need not read what becomes of the last session's calls. */
export const endCallsOf = (token: string) => void endedSessions.add(token)

/** Tells the user what went wrong with a call. Of one that may be done all the same, whoever made it tells. */
export async function errorHandling(reply?: GatewayReply, isSilent = false, commits = false, token = '') {
  captureExceptionToSentry(describeReply(reply))
  if (commits && !isAnswered(reply?.status)) return
  const silent = isSilent || endedSessions.has(token)
  if (!(await networkChecking(silent)) || silent) return
  if (reply?.status === 401) return showLoginEnd(token, reply.headers.date)
  const notice = isVpnError(reply) ? await readVpnNotice() : undefined
  tell(notice ?? { message: i18n.t('common:SERVER_ERROR') })
}

/**
 * The lender takes this token no more: it has come to the end that it names, or somebody has logged in on another phone. The
 * clock that counts is the lender's, which stands in each answer. A phone's own may be wrong.
 */
export function showLoginEnd(token: string, now = '', givesWay = false) {
  const { exp = Infinity } = readToken(token) ?? {}
  const hasRunOut = exp * 1000 <= (Date.parse(now) || Date.now())
  showAlert(
    hasRunOut
      ? { header: 'common:SESSION_EXPIRE.TITLE', message: 'biometric:login_again' }
      : {
          header: 'zolva:login_conflict.title',
          message: 'zolva:login_conflict.msg',
          primaryBtnTitle: 'zolva:login_conflict.yes',
          secondaryBtnTitle: 'zolva:login_conflict.no',
        },
    // Whoever hasn't been on another phone must read that somebody was.
    { showCloseIcon: false, logout: true, givesWay: givesWay && hasRunOut },
  )
}

/** The lender's words for a blocked network; nothing when it has none in the current language. */
async function readVpnNotice() {
  try {
    const texts = JSON.parse((await storage.get(STORAGES.VPN_ALERT)) || '{}') as Record<string, string | undefined>
    const message = texts[`content_${i18n.language}`]
    return message
      ? {
          message,
          header: texts[`title_${i18n.language}`],
          primaryBtnTitle: texts[`alert_popup_btn_title_${i18n.language}`],
        }
      : undefined
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}
