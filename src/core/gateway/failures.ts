import { i18n } from '@/i18n/translator'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { push } from '@/platform/push'
import { isConnected } from '@/platform/reachability'
import { waitForNetwork } from '@/platform/networkSearch'
import { storage } from '@/platform/storage'
import { showAlert } from '@/core/alerts'
import { currentRoute, goBack, navigate, navigationRef, type PopUpParams } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { describeReply } from './client'
import { DeviceInfoService, type DeviceInfo } from './deviceInfoService'
import { decodeToken } from './token'
import type { GatewayReply } from './types'

/** Reports anything that was thrown to Sentry. If it is an object that wraps an error, reports that error. */
export function captureErrorWithExtraData(value: unknown) {
  const { error, message, originalError } = (value ?? {}) as Record<string, unknown>
  captureExceptionToSentry(error ?? message ?? originalError ?? value)
}

/** The customer was told that the phone is offline, and it hasn't been online since. */
let isLossKnown = false

/**
 * Returns whether the phone is online, and shows an alert if it isn't. With `silent`, for requests that the customer
 * didn't start, the alert appears only once until the phone is online again.
 */
export async function networkChecking(silent = false) {
  await waitForNetwork()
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

/**
 * Returns whether this message is on top already. The caller of the request may have shown it, with a button that leads
 * on.
 */
function isSaid({ message }: PopUpParams) {
  const top = currentRoute()
  return top?.name === ROUTES.AlertPopUp && (top.params as PopUpParams | undefined)?.message === message
}

/** Closes the alerts about failed requests. Call it once the lender answers again. */
export function closeFailureAlerts() {
  for (const _message of told) {
    const top = currentRoute()
    if (top?.name === ROUTES.AlertPopUp && told.has((top.params as PopUpParams).message)) goBack()
  }
  told.clear()
}

/**
 * Returns whether a content delivery network answered instead of the gateway. It does so when it blocks the phone's
 * network.
 */
export function isVpnError(reply: (Pick<GatewayReply, 'headers'> & { data?: unknown }) | undefined) {
  const { headers, data } = reply ?? {}
  if (!headers) return false
  if (headers['cf-ray'] || headers['cf-cache-status']) return true
  return Boolean(headers['akamai-grn']) && typeof data === 'string' && data.includes('Access Denied')
}

/** Adds the device's id and its push token to `headers`, and returns them. */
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
 * Returns whether the lender has processed the request, even if it refused. After a timeout or a server error (5xx) the
 * request may or may not have been carried out.
 */
export const isConclusive = (status?: number) => !!status && status < 500 && status !== 408

const endedSessions = new Set<string>()

/**
 * Hides the failures of requests that still run with this token. Call it when the customer logs out, or logs in to
 * another account.
 */
export const silenceCallsOf = (token: string) => void endedSessions.add(token)

/**
 * Shows the customer why a request failed. If a request that `commits` may have been carried out, its caller shows that
 * instead.
 */
export async function errorHandling(reply?: GatewayReply, isSilent = false, commits = false, token = '') {
  captureExceptionToSentry(describeReply(reply))
  if (commits && !isConclusive(reply?.status)) return
  const silent = isSilent || endedSessions.has(token)
  if (!(await networkChecking(silent)) || silent) return
  if (reply?.status === 401) return showSessionEnded(token, reply.headers.date)
  const notice = isVpnError(reply) ? await readVpnNotice() : undefined
  tell(notice ?? { message: i18n.t('common:SERVER_ERROR') })
}

/**
 * Tells the customer that the session has ended: the token expired, or there was a login on another phone.
 * `lenderTime` is the `Date` header of the lender's response. It decides whether the token has expired, because the
 * phone's clock may be wrong. `answeredByLink`: a link may close the alert.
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
