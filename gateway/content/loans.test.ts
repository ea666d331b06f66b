/*
 * Checks the agreement and maturity dates that `getLoanToConfirm` derives from a moment and a term
 * in months.
 */
import { newApplication } from './applications'
import { getLoanToConfirm } from './loans'

// Times of Hong Kong.
test.each([
  ['2025-08-31T12:00', 6, '2026-02-28'],
  ['2025-09-01T00:30', 6, '2026-03-01'],
  ['2024-08-31T23:30', 6, '2025-02-28'],
  ['2024-02-29T12:00', 12, '2025-02-28'],
  ['2025-01-15T12:00', 24, '2027-01-15'],
])('a loan agreed on at %s for %i months ends on %s', (time, installmentTerm, end) => {
  // 00:30 on 1 September in Hong Kong is still 31 August in UTC, so a UTC day would fail.
  const loan = { ...newApplication('REF1'), stageSince: Date.parse(`${time}+08:00`), installmentTerm }
  expect(getLoanToConfirm(loan, 'en').applicationDetail).toMatchObject({
    dateOfAgreementFormatted: time.slice(0, 10),
    dateOfMaturityFormatted: end,
  })
})
