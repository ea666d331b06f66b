import dayjs from 'dayjs'
import { isVpnError } from '@/core/gateway/httpService'
import { CommonService } from '@/core/gateway/commonService'
import { toReply } from '@/core/gateway/client'
import { FIREBASE_REMOTE_CONFIG_EXPIRE_TIME } from '@/core/tables/timeouts'
import { STORAGES } from '@/core/tables/storageKeys'
import { i18n, type LanguageCode } from '@/i18n/translator'
import { device } from '@/platform/device'
import { remoteConfig } from '@/platform/remoteConfig'
import { storage } from '@/platform/storage'
import { isAxiosError } from 'axios'
import { areDatesOnSameDay, formatDateString } from './noticeTexts'

/** A notice of the lender, in both languages. Only scheduled notices have a start and an end. */
export type RemoteNotice = {
  id?: number | string
  enable?: boolean
  start_time?: string
  end_time?: string
  title_tc?: string
  title_en?: string
  content_tc?: string
  content_en?: string
  button_tc?: string
  button_en?: string
}

const DEFAULT_NOTICE = {
  title_tc: '系統維護中',
  title_en: 'System Maintenance',
  content_tc: '系統維護中，請稍後再回來。',
  content_en: 'System is under maintenance. Please come back later.',
  button_tc: '重新整理',
  button_en: 'Refresh',
} satisfies RemoteNotice

/**
 * Returns the title, the message and the button label of a notice in this language. Missing texts are empty. A button
 * label that exists only in the other language is replaced by "Confirm".
 */
export const getNoticeTexts = (notice: RemoteNotice, lang: LanguageCode) => ({
  title: notice[`title_${lang}`] ?? '',
  message: notice[`content_${lang}`] ?? '',
  button:
    notice[`button_${lang}`] || (notice.button_en || notice.button_tc ? i18n.t('common:confirm', { lng: lang }) : ''),
})

/** Fetches the remote configuration, unless the last one is recent enough. */
export const fetchRemoteConfig = () => remoteConfig.fetch(FIREBASE_REMOTE_CONFIG_EXPIRE_TIME)

/**
 * Returns the notice that must cover the app now, or undefined if the app can be used. Call `fetchRemoteConfig` before.
 * Checks whether maintenance is scheduled, and then whether the server responds. An offline phone gets a notice about
 * maintenance too. If a VPN seems to block the server, the notice is about the VPN.
 */
export async function findMaintenance(now = new Date()): Promise<RemoteNotice | undefined> {
  const scheduled = await findScheduledMaintenance(now).catch(() => undefined)
  if (scheduled) return scheduled
  try {
    if (await CommonService.validServerConnection()) return undefined
    return readNotice('maintenance_alert')
  } catch (failure) {
    const reply = isAxiosError(failure) && failure.response ? toReply(failure.response) : undefined
    return readNotice(isVpnError(reply) ? 'vpn_alert' : 'maintenance_alert')
  }
}

/**
 * Resolves to whether scheduled maintenance must cover the app now. Only reads the remote configuration: call
 * `fetchRemoteConfig` before.
 */
export const isMaintenanceScheduled = () =>
  findScheduledMaintenance(new Date()).then(
    notice => !!notice,
    () => false,
  )

async function findScheduledMaintenance(now: Date) {
  const schedule = readSchedule('maintenance_schedule')
  const exempt = remoteConfig
    .text('maintenance_alert_whitelist_ipaddress')
    .split(',')
    .map(text => text.trim())
  const address = await device.ipAddress()
  if (address && exempt.includes(address)) return undefined
  const current = schedule.find(notice => isCurrent(notice, now))
  return current && withTimes(current)
}

/**
 * Returns the current announcements, without those that the user doesn't want to see again. Only reads the remote
 * configuration: call `fetchRemoteConfig` before. Returns an empty list if the announcements can't be read.
 */
export async function findSpecialNotices(now = new Date()): Promise<RemoteNotice[]> {
  try {
    const read = await readNoticeIds()
    return readSchedule('special_notice_schedule')
      .filter(notice => isCurrent(notice, now) && !read.includes(String(notice.id)))
      .map(withTimes)
  } catch {
    return []
  }
}

const readSchedule = (key: string) => JSON.parse(remoteConfig.text(key)) as RemoteNotice[]

const hasText = ({ title_tc, title_en, content_tc, content_en }: RemoteNotice) =>
  !!(title_tc || title_en || content_tc || content_en)

function readNotice(key: string): RemoteNotice {
  try {
    const notice = JSON.parse(remoteConfig.text(key)) as RemoteNotice | null
    return notice && hasText(notice) ? notice : DEFAULT_NOTICE
  } catch {
    return DEFAULT_NOTICE
  }
}

/**
 * Parses a time in the same way on all phones. JavaScript engines differ for times that aren't in the standard format.
 */
const readTime = (time: string) => dayjs(time).toDate()

const isCurrent = ({ enable, start_time = '', end_time = '' }: RemoteNotice, now: Date) =>
  enable === true && readTime(start_time) <= now && now <= readTime(end_time)

/** Puts the start and the end into the notice's texts. If both are on the same day, that day is mentioned once. */
function withTimes(notice: RemoteNotice): RemoteNotice {
  const { start_time = '', end_time = '', content_tc, content_en } = notice
  if (content_tc === undefined || content_en === undefined) throw new Error('A notice needs words in both languages')
  const start = readTime(start_time)
  const end = readTime(end_time)
  const isLonger = !areDatesOnSameDay(start, end)
  const put = (text: string, lang: LanguageCode, startWithDay: boolean, endWithDay: boolean) =>
    text
      .replace('{{start_time}}', () => formatDateString(start, startWithDay, lang))
      .replace('{{end_time}}', () => formatDateString(end, endWithDay, lang))
  return {
    ...notice,
    content_tc: put(content_tc, 'tc', true, isLonger),
    content_en: put(content_en, 'en', isLonger, true),
  }
}

async function readNoticeIds(): Promise<string[]> {
  try {
    const ids: unknown = JSON.parse((await storage.get(STORAGES.SPECIAL_NOTICE_READ_ID_LIST)) ?? '[]')
    return Array.isArray(ids) ? ids : []
  } catch {
    return []
  }
}

/** Stores on the phone that these notices aren't to be shown again. Rejects if the phone can't store it. */
export async function dismissNotices(notices: RemoteNotice[]) {
  const ids = new Set([...(await readNoticeIds()), ...notices.map(notice => String(notice.id))])
  await storage.set(STORAGES.SPECIAL_NOTICE_READ_ID_LIST, JSON.stringify([...ids]))
}

/**
 * Copies two parts of the remote configuration to the phone's storage: the notice about a VPN, and whether the
 * analytics service Clarity is on. Other parts of the app read them there. Call `fetchRemoteConfig` before.
 */
export async function storeRemoteConfig() {
  await storage.set(STORAGES.VPN_ALERT, remoteConfig.text('vpn_alert'))
  await storage.set(STORAGES.ENABLE_CLARITY, remoteConfig.flag('enable_microsoft_clarity') ? 'TRUE' : 'FALSE')
}
