import { AxiosError, type InternalAxiosRequestConfig, type Method } from 'axios'
import { describeFailure, createClient, toReply } from '@/core/gateway/client'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { finaliseHeaders } from '@/core/gateway/httpService'
import { parseOrUndefined, record, nonBlankText } from '@/core/shapes'
import { store } from '@/core/store'
import { API_PATHS } from '@/core/tables/paths'
import { DEFAULT_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { settings } from '@/platform/settings'
import { setAccessToken } from './crossSellSlice'

declare module 'axios' {
  interface InternalAxiosRequestConfig {
    /** The request was refused once, and is repeated with a new token. */
    _retry?: boolean
  }
}

const TOKEN = 'CC-Authorization'
const bearer = (token: string) => `Bearer ${token}`
const tokenUrl = () => settings.host + API_PATHS.crossSell.getToken

const client = createClient()

/** After a 401, requests a new token and repeats the request once. Every other failure is passed on. */
client.interceptors.response.use(undefined, async (failure: unknown) => {
  const refused = findRefusedRequest(failure)
  if (!refused) {
    captureExceptionToSentry(describeFailure(failure))
    throw failure
  }
  refused._retry = true
  // Without a new token, the request fails for its first reason. Why there is no token says nothing about the request,
  // such as whether a promo code is valid.
  const accessToken = await renewToken().catch(() => Promise.reject(failure as AxiosError))
  refused.headers.set(TOKEN, bearer(accessToken))
  store.dispatch(setAccessToken(accessToken))
  return client.request(refused)
})

function findRefusedRequest(failure: unknown): InternalAxiosRequestConfig | undefined {
  if (!(failure instanceof AxiosError) || failure.response?.status !== 401) return
  const { config } = failure
  return config?._retry || config?.url === tokenUrl() ? undefined : config
}

/** Accepts the response that contains the access token for gifts and terms. */
export const accessTokenReply = record({ accessToken: nonBlankText })

async function renewToken() {
  const given = parseOrUndefined(accessTokenReply, (await request('POST', API_PATHS.crossSell.getToken)).data)
  if (!given) throw new Error('The lender gave no token for further products')
  return given.accessToken
}

async function request(method: Method, path: string, body?: object, token?: string | null) {
  const deviceInfo = await DeviceInfoService().getDeviceInfo()
  const headers = await finaliseHeaders(token ? { [TOKEN]: bearer(token) } : {}, deviceInfo)
  return toReply(
    await client.request({
      method,
      url: settings.host + path,
      headers,
      timeout: DEFAULT_HTTP_TIMEOUT,
      data: method === 'GET' ? undefined : { ...deviceInfo, submitTime: new Date().toISOString(), ...body },
    }),
  )
}

/**
 * Sends requests about the products that are offered in addition to a loan. They need an access token of their own,
 * which is renewed when it is missing or has expired. Failures show no message here: the sagas decide what they mean.
 */
export const CcHttpService = () => ({
  post: (path: string, body?: object, token?: string | null) => request('POST', path, body, token),
  get: (path: string, token?: string | null) => request('GET', path, undefined, token),
})
