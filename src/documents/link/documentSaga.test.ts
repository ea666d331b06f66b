/*
 * Runs the two document sagas against a simulated lender and checks what their callbacks are told,
 * what the store keeps and what was sent. Each test first prepares the lender's data or changes
 * its answers, then runs a saga to its end and looks at the results. The last two tests need no
 * saga: they check how phone numbers are split and how picked files are matched to documents.
 */
import { loadingSelector } from '@/core/appSlice'
import { mockNavigationRef } from '@/core/content/testing/mockNavigationRef'
import { getCallsTo, gateway, changeAnswers } from '@/core/content/testing/gatewaySetup'
import type { Failure } from '@/core/gateway/answers'
import { toUploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { runRootSaga, store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { newDocumentRequest } from '../../../gateway/content/documentRequests'
import { apiUploadDocument, apiVerifyLink } from './documentSaga'
import { selectDocumentState, uploadDocumentRequest, verifyLinkRequest } from './documentSlice'
import { findDocumentsWithFiles, splitPhoneNumber } from './requiredDocuments'

const { lender } = gateway
/**
 * A function, so that each call reads the store as it is at that moment.
 */
const state = () => selectDocumentState(store.getState())
const TIME = '2026-01-02T03:04:05.000Z'

/** Returns what the callbacks were told: "good", or the code of the failure. */
async function verify(submissionNo: string) {
  const told: unknown[] = []
  const action = verifyLinkRequest({
    submissionNo,
    submitTime: TIME,
    successCallback: () => told.push('good'),
    failCallback: code => told.push(code),
  })
  // Dispatched for the reducer, which has to note the submission number. The saga is then run
  // directly, so that the test can wait for its end.
  store.dispatch(action)
  await runRootSaga(apiVerifyLink, action).toPromise()
  // Checked here so that it holds after good and failed answers alike.
  expect(loadingSelector(store.getState())).toBe(false)
  return told
}

test('stores the requested documents of a link, and keeps them when another link is refused', async () => {
  lender.submissions.set('D-1', newDocumentRequest('D-1'))
  lender.submissions.set('D-2', { ...newDocumentRequest('D-2'), isExpired: true })
  expect(await verify('D-1')).toEqual(['good'])
  expect(getCallsTo('verifyLink').at(-1)?.body).toMatchObject({ submissionNo: 'D-1', submitTime: TIME })
  const { requiredDocs } = state()
  expect(requiredDocs).toHaveLength(2)
  expect(await verify('D-2')).toEqual([1005])
  // The refused link leaves its own number in the store, but the documents are still those of D-1.
  // The failure action carries no data, so the number must come from the request.
  expect(state()).toMatchObject({ submissionNo: 'D-2', requiredDocs })
})

// None of these answers carries a code that can be passed on, so the saga reports -1. The last one
// looks good, with code 0, but fails the shape check because `mobile` is required.
test.each([
  ['has a server error', { status: 500 }],
  ['returns an empty response', { body: '' }],
  ['returns an HTML page', { body: '<html>' }],
  ['returns no phone number', { body: { code: 0, data: { submissionNo: 'D-1', requiredDocs: [] } } }],
])('a link fails with -1 if the lender %s', async (_, change) => {
  // D-1 is a valid link, so the failure can come only from the changed answer.
  lender.submissions.set('D-1', newDocumentRequest('D-1'))
  changeAnswers(change, 'api/document/verifyLink')
  expect(await verify('D-1')).toEqual([-1])
})

/**
 * The content is Base64, as the upload model expects. The given text ends up inside the file,
 * which is how "/Encrypt" marks one as protected.
 */
const pdf = (text: string) => btoa(`%PDF-1.4 ${text}`)
test.each([
  ['are accepted', 'token', '', 'good'],
  ['have an expired token', 'old', '', 1003],
  ['are protected by a password', 'token', '/Encrypt', 5000],
])('passes on the lender’s answer to documents that %s', async (_, jwtToken, text, answer) => {
  lender.submissions.set('D-1', newDocumentRequest('D-1'))
  // Only "token" is registered as proof of a number, so "old" is refused with 1003.
  lender.provedNumbers.set('token', '60000001')
  const told: unknown[] = []
  const action = uploadDocumentRequest({
    jwtToken,
    submissionNo: 'D-1',
    documents: ['A_1.pdf', 'B_1.pdf'].map(fileName => toUploadDocumentModel({ fileName, content: pdf(text) })),
    uploadDocs: [],
    // The saga reads neither `uploadDocs` nor the store, so an empty list will do and the action
    // need not be dispatched.
    successCallback: () => told.push('good'),
    failCallback: code => told.push(code),
  })
  await runRootSaga(apiUploadDocument, action).toPromise()
  expect(told).toEqual([answer])
  // The first ten parts describe the device.
  const parts = getCallsTo('document/submit').at(-1)?.parts?.slice(10)
  // The request parameters come first, in their given order. Each file then follows as a part of
  // its own, and all of these share the name "doc".
  expect(parts).toMatchObject([
    { name: 'jwtToken', value: jwtToken },
    { name: 'submissionNo', value: 'D-1' },
    { name: 'doc', fileName: 'A_1.pdf' },
    { name: 'doc', fileName: 'B_1.pdf' },
  ])
})

test('shows that documents may have been received if the answer gets lost', async () => {
  const { alerts } = mockNavigationRef()
  changeAnswers({ answer: 'lost' }, 'api/document/submit')
  const failures: Failure[] = []
  const action = uploadDocumentRequest({
    ...{ jwtToken: 'token', submissionNo: 'D-1', uploadDocs: [] },
    documents: [toUploadDocumentModel({ fileName: 'A_1.pdf', content: pdf('') })],
    // Keeps the whole answer rather than the code, because the test looks at `outcome` and
    // `isShown`.
    failCallback: (_code, answer) => failures.push(answer),
  })
  await runRootSaga(apiUploadDocument, action).toPromise()
  // Exactly one alert appears. The callback is still called, with `isShown` true, so that it knows
  // not to show a second one.
  expect(alerts.map(({ message }) => message)).toEqual([i18n.t('common:UNSURE.MSG')])
  expect(failures).toMatchObject([{ outcome: 'lost', isShown: true }])
})

// 852 is the default. "86-12345" is not split and stays whole under 852, while the longer number
// after "86-" is. A leading "+852" and spaces are removed, and an empty number stays empty.
test.each([
  ['60000001', '852', '60000001'],
  ['86-12345', '852', '86-12345'],
  ['86-13800000001', '86', '13800000001'],
  ['+85260000001', '852', '60000001'],
  ['6000 0001', '852', '60000001'],
  ['', '852', ''],
])('splits the phone number "%s"', (mobile, countryCode, mobileNo) => {
  expect(splitPhoneNumber(mobile)).toEqual({ countryCode, mobileNo })
})

test('finds the documents with picked files, but not one whose name only begins alike', () => {
  const asked = (fileName: string) => ({ id: fileName, fileName, contentEn: '', contentCn: '' })
  const [income, tax, other] = [asked('income'), asked('income_tax'), asked('a.b')]
  const file = { uuid: '', docType: '', fileName: '', fileType: '', content: '' }
  // "income" has an empty list, so it must not be found, though "income_tax" begins with the same
  // letters and has a file. The key of "a.b" holds its dot as "%2E", and the document must be
  // found all the same.
  const docs = { income: [], income_tax: [file], 'a%2Eb': [file] }
  expect(findDocumentsWithFiles([income, tax, other], { docs })).toEqual([tax, other])
})
