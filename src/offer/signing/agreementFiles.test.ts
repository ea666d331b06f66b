import { lender } from '@/core/gateway/testing/localGateway'
import { settings } from '@/platform/settings'
import { getAgreementByLoanType, getAudioByLoanType } from './agreementFiles'

const OFFER = '/ovfmobilegateway/api/loanOffer/confirmation-audio/zh_hk/LOAN_AGREE/'
const CONFIRMATION = '/ovfmobilegateway/api/confirmation/confirmation-audio/en/ADDIT_LIC/'

test.each([
  [
    { isSTL: true, lang: 'tc', audioKey: 'LOAN_AGREE', referenceNumber: 'R1', loanAccountNo: '10980000001' },
    `${OFFER}R1`,
  ],
  [{ isSTL: true, lang: 'tc', audioKey: 'LOAN_AGREE', loanAccountNo: '10980000001' }, `${OFFER}10980000001`],
  [{ isSTL: false, lang: 'en', audioKey: 'ADDIT_LIC', loanAccountNo: '10540000001' }, `${CONFIRMATION}10540000001`],
] as const)('returns the URL of a recording by the reference number or the account number', async (recording, path) => {
  expect(await getAudioByLoanType(recording)).toBe(settings.host + path)
})

test.each([
  [true, '/ovfmobilegateway/api/v2/loanOffer/getConfirmationAgreement'],
  [false, '/ovfmobilegateway/api/v2/confirmation/getConfirmationAgreement'],
])('with isSTL %s, requests the agreement from %s', async (isSTL, path) => {
  lender.calls.length = 0
  await getAgreementByLoanType({ isSTL, loanAccountNo: '10980000001', tempJwtToken: 't' })
  expect(lender.calls).toMatchObject([{ method: 'POST', path }])
})
