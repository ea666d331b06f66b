/*
 * Tests the stored record of an unfinished application: saving fills in missing dates and texts,
 * and reading gives the record or null. The tests share the entry under RESUME_APP, so each one
 * writes it before reading.
 */
import { RESUME_APP } from '@/core/tables/resume'
import { storage } from '@/platform/storage'
import { clearResumeStatus, getResumeApplStatus, normalizeToHour, saveResumeStatus } from './resumeStatus'

const applicant = { isExistingCust: false, isZolvaUser: true }
// In time zones with summer time, it begins before the application expires.
const created = new Date(2024, 2, 1, 10, 15)

afterEach(() => jest.useRealTimers())

// A given expiry date wins over the number of days, and 0 days isn't replaced by the default of
// 30. In the second case, 28 February plus 7 days is 6 March, because 2024 is a leap year.
test.each([
  ['30 days from now', {}, created, new Date(2024, 2, 31, 10, 15)],
  [
    'the given number of days after its creation',
    { createDate: new Date(2024, 1, 28).toISOString(), expiryDays: 7 },
    new Date(2024, 1, 28),
    new Date(2024, 2, 6),
  ],
  ['at once if it can be resumed for 0 days', { expiryDays: 0 }, created, created],
  ['on the given expiry date', { expireDate: new Date(2024, 4, 1), expiryDays: 7 }, created, new Date(2024, 4, 1)],
])('an unfinished application expires %s', async (_when, times, createDate, expireDate) => {
  // Stops the clock at `created`, the expected creation date where none is given. The excepted
  // functions stay real, so pending promises can still settle.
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

test('there is no unfinished application if it was cleared or cannot be read', async () => {
  await saveResumeStatus(applicant)
  await clearResumeStatus()
  expect(await getResumeApplStatus()).toBeNull()
  // Valid JSON isn't enough: a record with only `status` also reads as null.
  for (const text of ['no JSON', 'null', '{}', '[]', '5', '{"status":true}']) {
    await storage.set(RESUME_APP, text)
    expect(await getResumeApplStatus()).toBeNull()
  }
})

test('a time is rounded down to the hour', () => {
  const hour = new Date(2024, 0, 1, 10).getTime()
  expect([hour, hour + 3_599_999, hour + 3_600_000].map(time => normalizeToHour(time) - hour)).toEqual([
    0, 0, 3_600_000,
  ])
})
