/*
 * Checks which text keys a loan gets for its two agreements, and that filling a template escapes
 * the loan's data.
 */
import { fillTemplate, getAgreementTextKey } from './agreementText'

/**
 * `campaignType` has to be one of the parts between the bars: 'A|B' splits into 'A' and 'B', so
 * 'A' counts as in the campaign.
 */
const campaign = { campaignType: 'A', interestFreeCampaignArr: 'A|B' }
const byThirdParty = { thirdReferralName: 'Sunny Introductions Ltd' }
// The start of `loanACno` decides the group: here 1008 leads to the texts of group 'D' and 1054 to
// those of 'C'. The texts of 'C' also need `isSTL` to be false.
test.each([
  [true, { loanACno: '10810000101' }, 'ONLINE_CONFIRM_LOAN_AGREEMENT_P1', 'ONLINE_CONFIRM_ADDITIONAL_LICENSING'],
  [
    true,
    { loanACno: '10810000101', ...byThirdParty },
    'ONLINE_CONFIRM_LOAN_AGREEMENT_3RD_PARTY',
    'ONLINE_CONFIRM_ADDITIONAL_LICENSING_3RD_PARTY',
  ],
  [
    true,
    { loanACno: '10810000101', ...campaign },
    'ONLINE_CONFIRM_LOAN_AGREEMENT_P2',
    'ONLINE_CONFIRM_ADDITIONAL_LICENSING',
  ],
  [false, { loanACno: '10080000103' }, 'LOAN_CONFIRM_REVOV_AGREE', 'DECLARATION_REVOLV_LOAN'],
  [false, { loanACno: '10080000103', ...byThirdParty }, 'LOAN_CONFIRM_REVOV_AGREE_3RD', 'DECLARATION_REVOLV_LOAN_3RD'],
  [false, { loanACno: '10540000102' }, 'LOAN_AGREEMENT_FOR_NO_SHOW_LOAN', 'ADDITIONAL_LICENSING_FOR_NO_SHOW_LOAN'],
])('a loan (online: %s, %j) has the agreement text %s', (isSTL, loan, agreement, declaration) => {
  expect([getAgreementTextKey('loanAgreement', loan, isSTL), getAgreementTextKey('declaration', loan, isSTL)]).toEqual([
    agreement,
    declaration,
  ])
})

// All signs are replaced in a single pass, so the `&` of a new `&lt;` isn't escaped again.
test('escapes markup in a name', () => {
  expect(fillTemplate('<p>{{borrowerName}}</p>', { borrowerName: 'A & B <i>' })).toBe('<p>A &amp; B &lt;i&gt;</p>')
})
