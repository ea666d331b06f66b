import { Type } from '@sinclair/typebox'
import { randomInt } from 'node:crypto'
import type { TransferReceipt } from '@/account/transfer/transferService'
import type { RequestReference } from '@/account/changes/changeRequest'
import type { StatementDatesResult, TransactionsResult } from '@/account/statements/statementService'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { loggedIn } from './accounts'
import { drawnOn, IN_CHINESE, movedUntil, newLedger, statementDatesOf, type Move } from './content/ledgers'
import type { Person } from './content/people'
import { dayOf } from './content/time'
import { customerId, mobileNo } from './customers'
import { makePaper } from './drawing/papers'
import { drawPaymentCode } from './drawing/paymentCode'
import { exactly, good, type Gateway, jsonCall, jsonPart, partsCall, refused, time } from './kit'
import type { Lender } from './lender'
import { files, isProtected, PROTECTED_FILE, type UploadedFile } from './uploads'

const filled = Type.String({ minLength: 1 })
const maybe = Type.Optional(Type.Union([Type.String(), Type.Null()]))
const loanAccountNo = Type.String({ pattern: String.raw`^\d{11}$` })
const email = Type.String({ pattern: String.raw`^[^\s@]+@[^\s@]+$` })

const UNKNOWN = refused(404, 'UNKNOWN_ACCOUNT')
const newReference = () => `SR${randomInt(1e7, 1e8)}`

/** An officer looks at it later. */
const takeIn = (doc: UploadedFile[] = []) =>
  doc.some(isProtected) ? refused(400, PROTECTED_FILE) : good<RequestReference>({ referenceNumber: newReference() })

const accountOf = ({ accounts }: Person, number: string) => accounts.find(({ account }) => account === number)

/** What has moved on an account, the latest first. */
function ledgerOf({ ledgers, now }: Lender, account: ZolvaAccount) {
  const ledger = ledgers.get(account.account) ?? newLedger(account, now())
  ledgers.set(account.account, ledger)
  return ledger
}

/** What customers do with their loans once they are logged in. */
export function servicingCalls(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/api/account/getQrCodeFromLoanAccountNo',
    { schema: jsonCall({ loanAccountNo }), preHandler: loggedIn },
    ({ person: { accounts, installments }, body: { loanAccountNo: number } }) =>
      [...accounts, ...installments].some(({ account }) => account === number)
        ? good({ qrCode: drawPaymentCode(`ORVANE/CASH/${number}`) })
        : UNKNOWN,
  )

  gateway.post(
    '/ovfmobilegateway/api/account/getCurrentTransactionRecord',
    { schema: jsonCall({ loanAccountNo }), preHandler: loggedIn },
    ({ lender, person, body }) => {
      const account = accountOf(person, body.loanAccountNo)
      if (!account) return UNKNOWN
      const records = ledgerOf(lender, account)
      const transactionRecords = body.language === 'zh_tw' ? records.map(inChinese) : records
      return good<TransactionsResult>({ transactionRecords })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/account/statement/getStatementDates',
    { schema: jsonCall({ accountNumber: loanAccountNo }), preHandler: loggedIn },
    ({ lender, person, body }) => {
      const account = accountOf(person, body.accountNumber)
      return account ? good<StatementDatesResult>({ statementDates: statementDatesOf(account, lender.now()) }) : UNKNOWN
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/account/generateEStatement',
    {
      schema: {
        body: exactly({
          loanAccountNo,
          statementDate: Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\d$` }),
          submitTime: time,
        }),
      },
      preHandler: loggedIn,
    },
    async ({ lender, person, body: { loanAccountNo, statementDate } }, reply) => {
      const account = accountOf(person, loanAccountNo)
      if (!account || !statementDatesOf(account, lender.now()).includes(statementDate)) return reply.code(404).send()
      const moved = movedUntil(statementDate, ledgerOf(lender, account))
      reply.type('application/pdf')
      return makePaper('tc', 'Zolva電子月結單 e-Statement', statementText(person, loanAccountNo, statementDate, moved))
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/user/statement/updateEmail',
    { schema: jsonCall({ email }), preHandler: loggedIn },
    ({ person, body }) => {
      person.email = body.email
      return good({ email: body.email })
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/user/statement/updateReceivingMethod',
    {
      schema: jsonCall({
        email: Type.Union([email, Type.Literal('')]),
        option: Type.Union([Type.Literal('sms'), Type.Literal('email'), Type.Literal('both')]),
      }),
      preHandler: loggedIn,
    },
    ({ person, body: { option } }) => {
      if (option !== 'sms' && !person.email) return refused(400, 'NO_EMAIL')
      person.statementsBy = option
      return good({ option })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/account/applyAutopay',
    {
      schema: partsCall({
        doc: Type.Optional(files),
        request: jsonPart({
          loanAccountNo,
          customerId,
          bankAccount: filled,
          bankAccountHolder: filled,
          bank: filled,
          bankCode: filled,
          otherBank: maybe,
        }),
        agreemenRequest: jsonPart({
          loanAccountNo,
          autopayBankAccountDetail: exactly({
            bankCode: filled,
            bankName: filled,
            bankAccountNo: filled,
            bankAccountHolder: filled,
            bankAccountHolderId: customerId,
          }),
        }),
      }),
      preHandler: loggedIn,
    },
    ({ person, body }) => (accountOf(person, body.request.loanAccountNo) ? takeIn(body.doc) : UNKNOWN),
  )
  gateway.post(
    '/ovfmobilegateway/api/user/changeOccupationInformation',
    {
      schema: partsCall({
        doc: Type.Optional(files),
        request: jsonPart({
          employmentStatus: filled,
          income: Type.Optional(Type.Union([Type.Number(), Type.String(), Type.Null()])),
          ...texts('nameOfCompany', 'officePhone', 'officeRoom', 'officeFloor', 'officeBlock', 'officeBuilding'),
          ...texts('officeStreetNo', 'officeStreet'),
          ...maybes('industry', 'occupation', 'position', 'officeArea', 'officeDistrict'),
        }),
      }),
      preHandler: loggedIn,
    },
    ({ body }) => takeIn(body.doc),
  )
  gateway.post(
    '/ovfmobilegateway/api/user/changeResidentialInformation',
    {
      schema: partsCall({
        doc: Type.Optional(files),
        request: jsonPart({
          ...texts('residentialRoom', 'residentialFloor', 'residentialBlock', 'residentialBuilding'),
          ...texts('residentialStreetNo', 'residentialStreet', 'residenceType', 'residentialPhone'),
          ...maybes('residentialArea', 'residentialDistrict'),
        }),
      }),
      preHandler: loggedIn,
    },
    ({ body }) => takeIn(body.doc),
  )

  gateway.post(
    '/ovfmobilegateway/api/account/requestCreditLimitUp',
    {
      schema: jsonCall({
        loanAccountNo,
        requestedCreditLimit: Type.Number({ exclusiveMinimum: 0 }),
        contactNumber: mobileNo,
      }),
      preHandler: loggedIn,
    },
    ({ person, body }) => (accountOf(person, body.loanAccountNo) ? takeIn() : UNKNOWN),
  )
  gateway.post(
    '/ovfmobilegateway/api/account/fundTransfer',
    {
      schema: jsonCall({ accountNumber: loanAccountNo, drawAmount: Type.Number({ exclusiveMinimum: 0 }) }),
      preHandler: loggedIn,
    },
    ({ lender, person, body: { accountNumber, drawAmount, language } }) => {
      const account = accountOf(person, accountNumber)
      const left = account?.balanceModel?.availableCreditLimit ?? 0
      if (!account?.balanceModel || account.accountStatus !== 'NORMAL' || drawAmount > left) {
        return good({ resultStatus: '2001', errorMsg: TOO_MUCH[language] })
      }
      ledgerOf(lender, account).unshift(drawnOn(lender.now(), drawAmount))
      const balance = (account.balanceModel.balance ?? 0) + drawAmount
      Object.assign(account.balanceModel, { balance, availableCreditLimit: left - drawAmount })
      const transferResult: TransferReceipt = { actualTransferDate: dayOf(lender.now()), refNum: newReference() }
      return good({ resultStatus: '0', transferResult })
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/account/requestReleaseSPAccount',
    { schema: jsonCall({ loanAccountNo }), preHandler: loggedIn },
    ({ person, body }) => {
      const account = accountOf(person, body.loanAccountNo)
      if (!account?.allowReleaseSPAccount) return refused(400, 'NOT_ALLOWED')
      account.allowReleaseSPAccount = false
      return takeIn()
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/account/effectLoan',
    { schema: jsonCall({ loanAccountNo }), preHandler: loggedIn },
    ({ lender, person, body }) => {
      const account = accountOf(person, body.loanAccountNo)
      if (!account || account.effectBy) return good({ resultStatus: '2101' })
      if (!account.canEffect) return good({ resultStatus: '2104' })
      Object.assign(account, { effectBy: new Date(lender.now()).toISOString(), canEffect: false })
      return good({ resultStatus: '0' })
    },
  )
}

const TOO_MUCH = {
  en_US: 'The amount exceeds your available credit limit.',
  zh_tw: '金額超出您的可用信貸額。',
}

const maybes = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map(name => [name, maybe])) as Record<Name, typeof maybe>

/** They come empty where there is nothing to tell. */
const texts = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map(name => [name, Type.String()])) as Record<Name, ReturnType<typeof Type.String>>

const inChinese = (move: Move): Move => ({
  ...move,
  transactionDecription: IN_CHINESE[move.transactionDecription] ?? move.transactionDecription,
})

/** In both languages: whoever asks for a statement doesn't say in which. */
function statementText({ englishSurname, englishGivenName }: Person, account: string, date: string, moved: Move[]) {
  const row = (...cells: string[]) => `<tr>${cells.map(cell => `<td>${cell}</td>`).join('')}</tr>`
  const facts = [
    ['客戶 Customer', `${englishSurname} ${englishGivenName}`],
    ['貸款戶口 Loan account', account],
    ['月結單日期 Statement date', date],
  ] as const
  const amount = ({ creditAmount, totalAmount }: Move) =>
    `${creditAmount ? '+' : '-'} HK$${totalAmount.toLocaleString('en')}`
  return `<table>${facts.map(([name, value]) => row(name, value)).join('')}</table>
<p><b>交易紀錄 Transactions</b></p>
<table>${moved.map(one => row(`${one.transactionDate}  ${inChinese(one).transactionDecription} ${one.transactionDecription}`, amount(one))).join('')}</table>`
}
