import { Type } from '@sinclair/typebox'
import { findApplication } from './applications'
import { banksIn } from './content/banks'
import { good, type Gateway, jsonCall, jsonPart, partsCall } from './kit'
import type { Lender } from './lender'

const OFFICER = { officerNameEN: 'Ms Lau', officerNameZH: '劉小姐', officerContact: '10000003' }

/** In per cent. Larger loans cost less. */
const RATES = [
  { from: 500_000, perMonth: 0.65 },
  { from: 80_000, perMonth: 0.95 },
  { from: 0, perMonth: 1.25 },
]

/** What the lender offers after an application. The nonce of its messages stands in for a login. */
export function offerCalls(gateway: Gateway) {
  const find = (lender: Lender, referenceNumber: string, nonce: string | undefined) => {
    const application = findApplication(lender, referenceNumber)
    return application?.nonce === nonce ? application : undefined
  }

  gateway.post(
    '/ovfmobilegateway/api/loanOffer/checkLoanOfferSMSNonce',
    { schema: jsonCall({ referenceNo: Type.String(), nonce: Type.String() }) },
    ({ lender, body: { referenceNo, nonce } }) =>
      good({ result: find(lender, referenceNo, nonce)?.stage === 'LOAN_OFFER_STAGE' }),
  )

  gateway.post(
    '/ovfmobilegateway/api/loanOffer/getCurrentStage',
    {
      schema: jsonCall({
        referenceNumber: Type.String(),
        nonce: Type.Optional(Type.String()),
        nonceCreateDate: Type.Optional(Type.String()),
      }),
    },
    ({ lender, body: { referenceNumber, nonce } }) => {
      const application = find(lender, referenceNumber, nonce)
      if (!application) return good({ resultStatus: '1' })
      const { stage, loanAccountNo } = application
      return good({ resultStatus: '0', currentStage: stage, loanAccountNo, ...OFFICER })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/v2/loanOffer/loanApprovalResult',
    {
      schema: partsCall({
        request: jsonPart({
          requestType: Type.Literal('NONCE'),
          referenceNumber: Type.String(),
          nonce: Type.String(),
          nonceCreateDate: Type.Optional(Type.String()),
        }),
      }),
    },
    ({ lender, body: { request } }) => {
      const application = find(lender, request.referenceNumber, request.nonce)
      if (application?.stage !== 'LOAN_OFFER_STAGE') return good({ resultStatus: '2' })
      const person = lender.people.find(({ customerId }) => customerId === application.customerId)
      const bank = banksIn(request.language === 'en_US' ? 'en' : 'tc').find(
        ({ bankCode }) => bankCode === application.bankCode,
      )
      return good({
        resultStatus: '0',
        lnAcctNo: application.loanAccountNo,
        loanAmount: application.loanAmount,
        installmentTerm: application.installmentTerm,
        installmentAmount: application.installmentAmount,
        customerId: application.customerId.replace(/-(.)$/, '($1)'),
        bankAcctHolder: person && `${person.englishSurname} ${person.englishGivenName}`,
        bankName: bank?.bankName,
        bankCode: application.bankCode,
        repaymentMethod: application.repaymentMethod,
        bankAcctFlag: application.bankAcctFlag,
      })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/preapproval/getInterestRate',
    {
      schema: jsonCall({ loanCode: Type.Literal('01'), loanAmount: Type.Number(), numberOfInstalment: Type.Number() }),
    },
    ({ body: { loanAmount } }) => good(RATES.find(({ from }) => loanAmount >= from)?.perMonth),
  )
}
