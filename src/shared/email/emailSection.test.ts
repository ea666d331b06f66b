/*
 * Checks the suggestions for text without an "@", with nothing after it, and with a partial,
 * complete or unknown domain.
 */
import { COMMON_EMAIL_DOMAINS } from '@/core/tables/emailDomains'
import { suggestEmailDomains } from './EmailSection'

test.each([
  ['', []],
  ['mei', []],
  ['mei@', COMMON_EMAIL_DOMAINS],
  ['mei@yahoo', ['yahoo.com.hk', 'yahoo.com', 'yahoo.com.tw', 'yahoo.com.sg', 'yahoo.co.uk']],
  ['mei@yahoo.com.hk', []],
  ['mei@nowhere', []],
])('suggests email domains for the typed text "%s"', (typed, domains) =>
  expect(suggestEmailDomains(typed)).toEqual(domains),
)
