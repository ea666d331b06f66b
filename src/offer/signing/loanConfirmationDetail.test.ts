import { modifyLoanConfirmationDetail } from './loanConfirmationDetail'

const loan = { dateOfMaturityFormatted: '2025-01-31', annualInterestRateBInPercentage: 12.5, borrowerName: 'CHAN' }

test('replaces the dates by labels until the loan is signed', () => {
  expect(modifyLoanConfirmationDetail({ loanConfirmationDetail: loan })).toEqual({
    ...loan,
    annualInterestRateBInPercentage: '12.50',
    ENdateOfAgreementFormatted: 'Signing Date of the Agreement',
    ZHdateOfAgreementFormatted: '協議日期',
    ENdateOfMaturityFormatted: 'Maturity Date of the Agreement',
    ZHdateOfMaturityFormatted: '協議到期日',
    ENacceptDate1: 'Signing Date and Time of the Agreement',
    ZHacceptDate1: '協議日期及時間',
    ENacceptDate2: 'Signing Date and Time of the Agreement',
    ZHacceptDate2: '協議日期及時間',
  })
})

test('shows the known dates once the loan is signed', () => {
  const detail = modifyLoanConfirmationDetail({ confirmed: true, loanConfirmationDetail: loan })
  expect(detail).toMatchObject({
    ENdateOfMaturityFormatted: '2025-01-31',
    ZHdateOfMaturityFormatted: '2025-01-31',
    ENacceptDate2: 'Signing Date and Time of the Agreement',
  })
})
