/*
 * Tests the translator against the app's real tables, so a changed text can fail a test here. The
 * cases cover how a key is resolved, what comes back without a text, language changes,
 * placeholders and plurals. The current language is state shared by all tests that use this
 * import, and it is reset before each one. The last test loads a second copy of the module to see
 * its initial state.
 */
import { i18n, textKey } from './translator'

/**
 * `t` can be taken out of the object because it doesn't use `this`. It reads the current language
 * at each call, so this one function also follows later changes.
 */
const { t } = i18n

// The module starts in Chinese and some tests end in it, so without this reset the English
// expectations would depend on the order of the tests.
beforeEach(() => i18n.changeLanguage('en'))

// The namespace comes from the part before the colon, then from `ns`, then from the default
// 'common'. The path is used exactly as given, without trimming: the key with a space at its end
// is found only with that space. `textKey` is needed for keys that the types can't confirm.
test('a key without a namespace belongs to "common"', () => {
  expect(t('zolva:login_conflict.title')).toBe('NEW LOGIN ALERT')
  expect(t('confirm')).toBe('Confirm')
  expect(t(textKey('title'), { ns: 'mgm' })).toBe('MEMBERS GET MEMBERS')
  expect(t('revolvingLoan:repayment_method ')).toBe('Repayment Method')
  expect(t(textKey('common:ALERTCODE.5301'))).toBe('offer is already accepted or expired')
})

// A missing key counts as an empty path, which finds nothing and is returned as it is. An empty
// text is still a string, so it comes back instead of the path.
test('a missing key and an empty text return an empty text', () => {
  expect(t(undefined)).toBe('')
  expect(t('swa:tut_step0')).toBe('')
})

// The rows are an unknown code, a path that stops at a table, a name that objects merely inherit,
// an unknown namespace, and a key that lacks its final space. The inherited name would yield a
// text if the lookup didn't insist on own properties. The result is the part after the colon, so
// 'nowhere:title' gives 'title'.
test.each([
  ['common:ALERTCODE.5999', 'ALERTCODE.5999'],
  ['common:ALERTCODE', 'ALERTCODE'],
  ['common:constructor.name', 'constructor.name'],
  ['nowhere:title', 'title'],
  ['revolvingLoan:repayment_method', 'repayment_method'],
])('%s has no text and returns its path', (key, path) => expect(t(textKey(key))).toBe(path))

// Nothing is awaited here: the change must be complete when `changeLanguage` returns.
test('translates to the new language directly after a change', () => {
  i18n.changeLanguage('tc')
  expect([t('confirm'), i18n.language, i18n.languages[0]]).toEqual(['確認', 'tc', 'tc'])
  i18n.changeLanguage('en')
  expect([t('confirm'), i18n.language, i18n.languages[0]]).toEqual(['Confirm', 'en', 'en'])
})

// This label has a text in English only. With `lng` it is found, but in Chinese `t` returns the
// path rather than 'Room', and `lng` must not change the app's language.
test('translates to another language without a change, and never falls back to another language', () => {
  i18n.changeLanguage('tc')
  expect(t('COMMON_FORM.FIELD_LABEL.room', { lng: 'en' })).toBe('Room')
  expect(t('COMMON_FORM.FIELD_LABEL.room')).toBe('COMMON_FORM.FIELD_LABEL.room')
  expect(i18n.language).toBe('tc')
})

// `$&` in a replacement string would insert the matched placeholder again; the translator replaces
// through a function, so it stays literal. An inserted `{{custName}}` isn't filled a second time
// either. An undefined value leaves the spaces on both sides, hence the two spaces after 'I'.
test('inserts values unchanged, and an empty text for undefined', () => {
  const promise = (custName?: string) => t('approvalLoan:agreement_promise', { custName })
  expect(promise('A & B <$&> {{custName}}')).toMatch(/^I A & B <\$&> \{\{custName\}\} hereby sign/)
  expect(promise()).toMatch(/^I {2}hereby sign/)
})

// In English a count other than 1 tries the key with `_plural` first: 0 and 2 find
// 'resend_in_second_plural', and 1 uses the plain key. Chinese always uses the plain key.
// `countdown` is a function so that the same calls run again after the language change.
test('chooses between singular and plural in English only', () => {
  const countdown = () => [0, 1, 2].map(count => t('resend_in_second', { count }))
  expect(countdown()).toEqual(['Resend in 0s', 'Resend in 1', 'Resend in 2s'])
  expect(t('documentSubmission:uploaded', { count: 3 })).toBe('3 Uploaded')
  i18n.changeLanguage('tc')
  expect(countdown()).toEqual(['0秒後重新發送', '1秒後重新發送', '2秒後重新發送'])
})

// With `returnObjects` the result is the table's own array, not a copy, so a caller that changed
// it would change the rewards for later calls too.
test('returns the whole reward table', () => {
  const rewards = t('mgm:table.data', { returnObjects: true })
  expect(rewards.map(({ id }) => id)).toEqual([1, 2, 3, 4, 5, 6, 7])
})

test('starts in Traditional Chinese, and contains the hotlines and the licence number of the build', async () => {
  Object.assign(process.env, {
    EXPO_PUBLIC_HOTLINE: '23456789',
    EXPO_PUBLIC_CONTACT_HOTLINE: '34567890',
    EXPO_PUBLIC_LICENCE_NO: '1234/2030',
  })
  // Without this reset the import would return the copy that is already loaded, with texts built
  // from the earlier environment and its language set to English by `beforeEach`. The fresh copy
  // has its own language variable, still at its initial value.
  jest.resetModules()
  const fresh = (await import('./translator')).i18n
  expect(fresh.t('zolva:login_conflict.msg')).toBe('你已使用另一個裝置登入，如有任何疑問，請致電 23456789。')
  expect(fresh.t('passkey:infoNotMatchDesc')).toContain(' 2345\u00a06789。')
  expect(fresh.t('changeLoanRequest:hint')).toContain('3456\u00a07890 ')
  expect(fresh.t('common:splash.licence_no')).toMatch(/ 1234\/2030$/)
})
