import { lender } from '@/core/gateway/testing/localGateway'
import { STORAGES } from '@/core/tables/storageKeys'
import { phone } from '@/platform/simulatedPhone'
import { remoteConfig } from '@/platform/remoteConfig'
import { storage } from '@/platform/storage'
import { findMaintenance, findSpecialNotices, dismissNotices, getNoticeTexts } from './notices'
import { formatDateString } from './noticeTexts'

const HEALTH = '/ovfmobilegateway/healthCheck'

beforeEach(async () => {
  phone.set({ ipAddress: '10.0.0.1', online: true })
  await storage.remove(STORAGES.SPECIAL_NOTICE_READ_ID_LIST)
})

const configure = (values: Record<string, unknown>) =>
  jest
    .spyOn(remoteConfig, 'text')
    .mockImplementation(key => (typeof values[key] === 'string' ? values[key] : JSON.stringify(values[key] ?? '')))

const now = new Date('2026-03-03T12:00:00')
const notice = {
  id: 1,
  enable: true,
  start_time: '2026-03-03T09:00:00',
  end_time: '2026-03-03T21:05:00',
  title_tc: '維護',
  title_en: 'Rest',
  content_tc: '{{start_time}}至{{end_time}}',
  content_en: 'From {{start_time}} to {{end_time}}, {{end_time}}',
  button_en: 'OK',
}

test('returns scheduled maintenance with its times, and mentions the day once', async () => {
  configure({ maintenance_schedule: [{ ...notice, enable: false, title_tc: 'no' }, notice] })
  expect(await findMaintenance(now)).toMatchObject({
    title_tc: '維護',
    content_tc: '2026年3月3日（星期二）早上9時0分至晚上9時5分',
    content_en: 'From 09:00AM to 09:05PM on 3 Mar, 2026 (Tuesday), {{end_time}}',
  })
})

test.each([
  ['an exempt IP address', { maintenance_alert_whitelist_ipaddress: ' 10.0.0.1 , 10.0.0.2' }, now],
  ['a time just after the end', {}, new Date('2026-03-03T21:05:01')],
  ['a schedule that cannot be read', { maintenance_schedule: '[' }, now],
  ['a notice without texts', { maintenance_schedule: [{ ...notice, content_en: undefined }] }, now],
])('returns no maintenance for %s if the server works', async (_name, values, time) => {
  configure({ maintenance_schedule: [notice], ...values })
  expect(await findMaintenance(time)).toBeUndefined()
})

test('an unknown IP address is not exempt if the list is empty', async () => {
  phone.set({ ipAddress: '' })
  configure({ maintenance_schedule: [notice], maintenance_alert_whitelist_ipaddress: '' })
  expect(await findMaintenance(now)).toBeDefined()
})

test.each([
  ['a server that is down', { status: 503 }, 'Down'],
  ['a blocking network', { status: 403, headers: { 'cf-ray': '1' } }, 'Blocked'],
] as const)('returns the notice for %s', async (_name, change, title) => {
  lender.switches.push({ path: HEALTH, ...change })
  configure({ maintenance_alert: { title_en: 'Down' }, vpn_alert: { title_en: 'Blocked' } })
  expect(await findMaintenance(now)).toEqual({ title_en: title })
  for (const nothing of [{}, { maintenance_alert: {}, vpn_alert: {} }]) {
    configure(nothing)
    expect(await findMaintenance(now)).toMatchObject({ title_en: 'System Maintenance' })
  }
})

test('returns announcements until they are dismissed, whether their id is a number or a text', async () => {
  configure({ special_notice_schedule: [notice, { ...notice, id: '12' }, { ...notice, id: 3, enable: false }] })
  expect((await findSpecialNotices(now)).map(({ id }) => id)).toEqual([1, '12'])
  await dismissNotices([{ id: 12 }])
  await dismissNotices([{ id: 12 }])
  expect((await findSpecialNotices(now)).map(({ id }) => id)).toEqual([1])
  expect(await storage.get(STORAGES.SPECIAL_NOTICE_READ_ID_LIST)).toBe('["12"]')
  configure({ special_notice_schedule: '{' })
  expect(await findSpecialNotices(now)).toEqual([])
})

test('a button with a label in one language has a default label in the other', () => {
  expect(getNoticeTexts(notice, 'tc').button).toBe('確認')
  expect(getNoticeTexts({}, 'tc').button).toBe('')
})

test.each([
  ['2026-03-03T00:30:00', '凌晨12時30分', '12:30AM'],
  ['2026-03-03T12:00:00', '下午12時0分', '12:00PM'],
])('formats %s with the right part of the day', (time, chinese, english) => {
  expect(formatDateString(new Date(time), false, 'tc')).toBe(chinese)
  expect(formatDateString(new Date(time), false, 'en')).toBe(english)
})
