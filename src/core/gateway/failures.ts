import { i18n } from '@/i18n/translator'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { push } from '@/platform/push'
import { isConnected } from '@/platform/reachability'
import { waitForNetwork } from '@/platform/networkSearch'
import { storage } from '@/platform/storage'
import { showAlert } from '@/core/alerts'
import { getTopRoute, goBack, navigate, navigationRef, type PopUpParams } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { describeReply } from './client'
import { DeviceInfoService, type DeviceInfo } from './deviceInfoService'
import { decodeToken } from './token'
import type { GatewayReply } from './types'

/**
 * Reports a thrown value to Sentry. If it has an `error`, `message` or `originalError`, reports only the first of
 * these. Never throws.
 */
export function captureErrorWithExtraData(value: unknown) {
  const { error, message, originalError } = (value ?? {}) as Record<string, unknown>
  captureExceptionToSentry(error ?? message ?? originalError ?? value)
}

/** The customer has seen that the phone is offline, and it hasn't been online since. */
let isOfflineShown = false

/**
 * Returns whether the phone is online, and shows an alert if it isn't. Pass `silent` for a request that the customer
 * didn't start: the alert then appears only once until the phone is online again.
 */
export async function networkChecking(silent = false) {
  await waitForNetwork()
  if (await isConnected()) {
    isOfflineShown = false
    return true
  }
  if (!silent || !isOfflineShown) showOnce({ message: i18n.t('common:SYSTEM.NO_NETWORK_MSG') })
  isOfflineShown = navigationRef.isReady()
  return false
}

const shownMessages = new Set<string | undefined>()

function showOnce(alert: PopUpParams) {
  if (isOnTop(alert)) return
  shownMessages.add(alert.message)
  navigate(ROUTES.AlertPopUp, { ...alert, showCloseIcon: false })
}

/**
 * Returns whether an alert with this message is already on top. The caller of the request may have opened it, with a
 * button that leads on.
 */
function isOnTop({ message }: PopUpParams) {
  const top = getTopRoute()
  return top?.name === ROUTES.AlertPopUp && (top.params as PopUpParams | undefined)?.message === message
}

/**
 * Closes the alerts about failed requests, unless another route lies above them. Call it once the lender answers again.
 */
export function closeFailureAlerts() {
  for (const _message of shownMessages) {
    const top = getTopRoute()
    if (top?.name === ROUTES.AlertPopUp && shownMessages.has((top.params as PopUpParams).message)) goBack()
  }
  shownMessages.clear()
}

/**
 * Returns whether a content delivery network has answered in place of the gateway. Such a network does that when it
 * blocks the phone's IP address, often that of a VPN.
 */
export function isVpnError(reply: (Pick<GatewayReply, 'headers'> & { data?: unknown }) | undefined) {
  const { headers, data } = reply ?? {}
  if (!headers) return false
  if (headers['cf-ray'] || headers['cf-cache-status']) return true
  return Boolean(headers['akamai-grn']) && typeof data === 'string' && data.includes('Access Denied')
}

/**
 * Adds the device's id and, if there is one, its push token to `headers`. Returns the same object. Pass `deviceInfo` if
 * you already have it.
 */
export async function finaliseHeaders(headers: Record<string, string>, deviceInfo?: Pick<DeviceInfo, 'uuid'>) {
  const [info, token] = await Promise.all([
    deviceInfo ?? DeviceInfoService().getDeviceInfo(),
    push.getToken().catch(() => undefined),
  ])
  if (token) headers['X-PUSH-RECEIVER'] = token
  headers['X-DEVICE-ID'] = info.uuid
  return headers
}

/**
 * Returns whether a response with this status proves that the lender has processed the request, even if it refused.
 * Returns false after a timeout (408), a server error (5xx) or without a response: then the request may or may not have
 * been carried out.
 */
export const wasProcessed = (status?: number) => !!status && status < 500 && status !== 408

const endedSessions = new Set<string>()

/**
 * Prevents alerts about failed requests with this token, except that the phone is offline. Call it when the customer
 * logs out, or logs in to another account.
 */
export const hideFailuresOf = (token: string) => void endedSessions.add(token)

/**
 * Reports a failed request to Sentry, and shows an alert why it failed. `reply` is undefined if there was no response.
 * `token` is the access token of the request.
 * - With `isSilent`, or after `hideFailuresOf(token)`, only the alert that the phone is offline may appear.
 * - With `commits`, no alert appears if the request may have been carried out. The function `commit` tells the customer
 *   instead.
 */
export async function errorHandling(reply?: GatewayReply, isSilent = false, commits = false, token = '') {
  captureExceptionToSentry(describeReply(reply))
  if (commits && !wasProcessed(reply?.status)) return
  const silent = isSilent || endedSessions.has(token)
  if (!(await networkChecking(silent)) || silent) return
  if (reply?.status === 401) return showSessionEnded(token, reply.headers.date)
  const notice = isVpnError(reply) ? await readVpnNotice() : undefined
  showOnce(notice ?? { message: i18n.t('common:SERVER_ERROR') })
}

/**
 * Shows an alert that the session has ended: either the token has expired, or there was a login on another phone. The
 * primary button logs out and opens the login.
 * - `lenderTime`: the `Date` header of the response. It shows whether the token has expired, even if the phone's clock
 *   is wrong.
 * - `answeredByLink`: a link may close the alert if the token has expired.
 */
export function showSessionEnded(token: string, lenderTime = '', answeredByLink = false) {
  const { exp = Infinity } = decodeToken(token) ?? {}
  const hasRunOut = exp * 1000 <= (Date.parse(lenderTime) || Date.now())
  showAlert(
    hasRunOut
      ? { header: 'common:SESSION_EXPIRE.TITLE', message: 'biometric:login_again' }
      : {
          header: 'zolva:login_conflict.title',
          message: 'zolva:login_conflict.msg',
          primaryBtnTitle: 'zolva:login_conflict.yes',
          secondaryBtnTitle: 'zolva:login_conflict.no',
        },
    // A login on another phone may be a stranger's, so no link may close that alert.
    { showCloseIcon: false, logout: true, answeredByLink: answeredByLink && hasRunOut },
  )
}

/** Returns the lender's message for blocked networks, or undefined if there is none in the current language. */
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
