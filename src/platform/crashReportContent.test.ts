import { AxiosError, AxiosHeaders } from 'axios'
import { toCrashReport as describeCrash, removePersonalData } from './crashReportContent'

const failedCall = () => {
  const headers = new AxiosHeaders({ Authorization: 'Bearer s3cret' })
  const config = { headers, url: 'https://gateway/auth/signIn?token=s3cret', data: '{"password":"s3cret"}' }
  const response = { config, headers: {}, status: 500, statusText: '', data: { jwt: 's3cret' } }
  return new AxiosError('Request to https://gateway/auth/signIn?token=s3cret failed', 'ERR_BAD', config, {}, response)
}

test.each([
  [
    'a failed request',
    failedCall(),
    { message: 'Request to https://gateway/auth/signIn failed', tags: { status: '500', code: 'ERR_BAD' } },
  ],
  [
    'a response',
    { method: 'POST', path: '/auth/signIn?a=s3cret', status: 401, headers: { a: 's3cret' }, data: { a: 's3cret' } },
    { tags: { method: 'POST', path: '/auth/signIn', status: '401' } },
  ],
  ['an error', new TypeError('x is undefined'), { name: 'TypeError', message: 'x is undefined' }],
  ['a text', 'TIMEOUT', { message: 'TIMEOUT' }],
  ['an object as the message', { message: { password: 's3cret' } }, { message: 'No message' }],
  ['nothing', undefined, { message: 'No message', tags: {} }],
])('the report about %s contains nothing that was sent or received', (_name, value, expected) => {
  const report = describeCrash(value)
  expect(report).toMatchObject(expected)
  expect(JSON.stringify(report)).not.toContain('s3cret')
})

test('removes what Sentry adds by itself', () => {
  const event = removePersonalData({
    type: undefined,
    release: '1.0.0',
    user: { email: 's3cret' },
    extra: { state: 's3cret' },
    request: { url: 's3cret' },
    exception: { values: [{ type: 'Error', value: 'at https://gateway/a?t=s3cret' }] },
    breadcrumbs: [
      { category: 'xhr', data: { url: 's3cret' } },
      { category: 'console', message: 's3cret' },
      { category: 'navigation', message: 'Navigation to HomeScreen', data: { params: 's3cret' } },
    ],
  })
  expect(JSON.stringify(event)).not.toContain('s3cret')
  expect(event).toMatchObject({ release: '1.0.0', breadcrumbs: [{ message: 'Navigation to HomeScreen' }] })
})
