import { RESUME_APP } from '@/core/tables/resume'
import { storage } from '@/platform/storage'
import { clearResumeStatus, getResumeApplStatus, normalizeToHour, saveResumeStatus } from './marker'

const applicant = { isExistingCust: false, isZolvaUser: true }
// In time zones with summer time, it begins before the application expires.
const created = new Date(2024, 2, 1, 10, 15)

afterEach(() => jest.useRealTimers())

test.each([
  ['30 days from now', {}, created, new Date(2024, 2, 31, 10, 15)],
  [
    'the configured days after the given creation',
    { createDate: new Date(2024, 1, 28).toISOString(), expiryDays: 7 },
    new Date(2024, 1, 28),
    new Date(2024, 2, 6),
  ],
  ['at once with 0 days', { expiryDays: 0 }, created, created],
  ['when it is told to', { expireDate: new Date(2024, 4, 1), expiryDays: 7 }, created, new Date(2024, 4, 1)],
])('a marker ends %s', async (_when, times, createDate, expireDate) => {
  jest.useFakeTimers({ now: created, doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] })
  await saveResumeStatus({ ...applicant, ...times })
  expect(await getResumeApplStatus()).toEqual({
    ...applicant,
    status: true,
    createDate: createDate.toISOString(),
    expireDate: expireDate.toISOString(),
    userInfo: '',
    resumeFormId: '',
  })
})

test('there is no marker after it was cleared or when it can not be read', async () => {
  await saveResumeStatus(applicant)
  await clearResumeStatus()
  expect(await getResumeApplStatus()).toBeNull()
  for (const text of ['no JSON', 'null', '{}', '[]', '5', '{"status":true}']) {
    await storage.set(RESUME_APP, text)
    expect(await getResumeApplStatus()).toBeNull()
  }
})

test('times are compared by the clock hour', () => {
  const hour = new Date(2024, 0, 1, 10).getTime()
  expect([hour, hour + 3_599_999, hour + 3_600_000].map(time => normalizeToHour(time) - hour)).toEqual([
    0, 0, 3_600_000,
  ])
})
