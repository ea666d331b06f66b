/*
 * Answers the requests of logged-in customers about their own loan accounts and personal data. The
 * schema checks the body first, then `requireLogin` puts the customer in `person`, and the handler
 * looks for the account among that customer's own. Some handlers change state in memory, namely
 * `person`, its accounts or the lists in `lender.ledgers`, and later requests read it again.
 * Requests for the lender's staff end in `acceptRequest`, which returns a reference number and
 * stores nothing. Times come from `lender.now()`, so they follow the clock that tests can move
 * forward.
 */
import { Type } from '@sinclair/typebox'
import { randomInt } from 'node:crypto'
import type { TransferReceipt } from '@/account/transfer/transferService'
import type { RequestReference } from '@/account/changes/changeRequest'
import type { StatementDatesResult, TransactionsResult } from '@/account/statements/statementService'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { requireLogin } from './sessions'
import {
  newWithdrawal,
  CHINESE_DESCRIPTIONS,
  listStatementTransactions,
  createTransactionHistory,
  listStatementDates,
  type Transaction,
} from './content/ledgers'
import type { Person } from './content/people'
import { formatDay } from './content/time'
import { customerId, mobileNo } from './customers'
import { createDocumentPdf } from './drawing/documentPdf'
import { createQrCodeImage } from './drawing/qrCode'
import {
  strictObject,
  successReply,
  type Gateway,
  jsonRequest,
  jsonPart,
  multipartRequest,
  refusalReply,
  isoTime,
} from './apiFormat'
import type { Lender } from './lender'
import { files, isEncryptedPdf, PROTECTED_FILE_ERROR, type UploadedFile } from './uploads'

const requiredText = Type.String({ minLength: 1 })
/**
 * The field may be missing, null or any text. Use `requiredText` where a value must be given.
 */
const nullableText = Type.Optional(Type.Union([Type.String(), Type.Null()]))
/**
 * Exactly 11 digits, kept as text so that leading zeros survive and `===` works against the
 * `account` field.
 */
const loanAccountNo = Type.String({ pattern: String.raw`^\d{11}$` })
/**
 * Checks only the form: a single "@" with text on both sides and no white space. "a@b" passes,
 * "a@b@c" doesn't.
 */
const email = Type.String({ pattern: String.raw`^[^\s@]+@[^\s@]+$` })

/**
 * The same reply serves for a number that doesn't exist and for one that belongs to another
 * customer, so callers can't tell the two apart.
 */
const UNKNOWN_ACCOUNT = refusalReply(404, 'UNKNOWN_ACCOUNT')
/**
 * The upper limit of `randomInt` is exclusive, so the number lies between 10000000 and 99999999
 * and has eight digits after "SR".
 */
const newReference = () => `SR${randomInt(1e7, 1e8)}`

/**
 * Accepts a request that the lender's staff process later, and returns its reference number. Refuses encrypted PDF
 * files.
 */
const acceptRequest = (doc: UploadedFile[] = []) =>
  doc.some(isEncryptedPdf)
    ? refusalReply(400, PROTECTED_FILE_ERROR)
    : successReply<RequestReference>({ referenceNumber: newReference() })

/**
 * Searches `accounts` only. The number of an installment loan isn't found here, although the route
 * for QR codes accepts it.
 */
const findAccount = ({ accounts }: Person, number: string) => accounts.find(({ account }) => account === number)

/** Returns the transactions of an account, the latest first. They are created when first needed. */
function getTransactions({ ledgers, now }: Lender, account: ZolvaAccount) {
  const ledger = ledgers.get(account.account) ?? createTransactionHistory(account, now())
  // The stored list and the returned one are the same array. A caller that adds to it, as
  // `fundTransfer` does, thereby changes the history that later requests see.
  ledgers.set(account.account, ledger)
  return ledger
}

/**
 * Adds the routes for what logged-in customers do with their loan accounts, such as withdrawing money, reading
 * statements and changing their data.
 */
export function addServicingRoutes(gateway: Gateway) {
  // Looks in the installment loans too, so `findAccount` isn't enough here.
  gateway.post(
    '/ovfmobilegateway/api/account/getQrCodeFromLoanAccountNo',
    { schema: jsonRequest({ loanAccountNo }), preHandler: requireLogin },
    ({ person: { accounts, installments }, body: { loanAccountNo: number } }) =>
      [...accounts, ...installments].some(({ account }) => account === number)
        ? successReply({ qrCode: createQrCodeImage(`ORVANE/CASH/${number}`) })
        : UNKNOWN_ACCOUNT,
  )

  gateway.post(
    '/ovfmobilegateway/api/account/getCurrentTransactionRecord',
    { schema: jsonRequest({ loanAccountNo }), preHandler: requireLogin },
    ({ lender, person, body }) => {
      const account = findAccount(person, body.loanAccountNo)
      if (!account) return UNKNOWN_ACCOUNT
      const records = getTransactions(lender, account)
      // `toChinese` copies each record. The stored ones must keep their original description,
      // because it is the key for the translation and is also printed on statements.
      const transactionRecords = body.language === 'zh_tw' ? records.map(toChinese) : records
      return successReply<TransactionsResult>({ transactionRecords })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/account/statement/getStatementDates',
    { schema: jsonRequest({ accountNumber: loanAccountNo }), preHandler: requireLogin },
    ({ lender, person, body }) => {
      const account = findAccount(person, body.accountNumber)
      return account
        ? successReply<StatementDatesResult>({ statementDates: listStatementDates(account, lender.now()) })
        : UNKNOWN_ACCOUNT
    },
  )
  // The body has its own schema without `jsonRequest`, so there is no `language` to choose by, and
  // the statement is written in both languages.
  gateway.post(
    '/ovfmobilegateway/api/account/generateEStatement',
    {
      schema: {
        body: strictObject({
          loanAccountNo,
          statementDate: Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\d$` }),
          submitTime: isoTime,
        }),
      },
      preHandler: requireLogin,
    },
    async ({ lender, person, body: { loanAccountNo, statementDate } }, reply) => {
      const account = findAccount(person, loanAccountNo)
      // The pattern checks only the shape of the date, so "2024-99-99" gets this far. The list of
      // the account's statement dates decides whether there is such a statement. The 404 has no
      // body, as the usual reply is a PDF and not JSON.
      if (!account || !listStatementDates(account, lender.now()).includes(statementDate)) return reply.code(404).send()
      const moved = listStatementTransactions(statementDate, getTransactions(lender, account))
      reply.type('application/pdf')
      return createDocumentPdf(
        'tc',
        'Zolva電子月結單 e-Statement',
        toStatementHtml(person, loanAccountNo, statementDate, moved),
      )
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/user/statement/updateEmail',
    { schema: jsonRequest({ email }), preHandler: requireLogin },
    ({ person, body }) => {
      // Changes the customer in memory. `/user/info` returns the new address from then on, and
      // `updateReceivingMethod` checks for it.
      person.email = body.email
      return successReply({ email: body.email })
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/user/statement/updateReceivingMethod',
    {
      schema: jsonRequest({
        email: Type.Union([email, Type.Literal('')]),
        option: Type.Union([Type.Literal('sms'), Type.Literal('email'), Type.Literal('both')]),
      }),
      preHandler: requireLogin,
    },
    ({ person, body: { option } }) => {
      // Only "sms" works without an address. "email" and "both" need one that is already stored
      // with the customer.
      if (option !== 'sms' && !person.email) return refusalReply(400, 'NO_EMAIL')
      person.statementsBy = option
      return successReply({ option })
    },
  )

  // The account is looked up before the files are checked, so an unknown account is reported even
  // if a file is an encrypted PDF.
  gateway.post(
    '/ovfmobilegateway/api/account/applyAutopay',
    {
      schema: multipartRequest({
        doc: Type.Optional(files),
        request: jsonPart({
          loanAccountNo,
          customerId,
          bankAccount: requiredText,
          bankAccountHolder: requiredText,
          bank: requiredText,
          bankCode: requiredText,
          otherBank: nullableText,
        }),
        agreemenRequest: jsonPart({
          loanAccountNo,
          autopayBankAccountDetail: strictObject({
            bankCode: requiredText,
            bankName: requiredText,
            bankAccountNo: requiredText,
            bankAccountHolder: requiredText,
            bankAccountHolderId: customerId,
          }),
        }),
      }),
      preHandler: requireLogin,
    },
    ({ person, body }) => (findAccount(person, body.request.loanAccountNo) ? acceptRequest(body.doc) : UNKNOWN_ACCOUNT),
  )
  // The customer's data stays unchanged, since the reply only confirms that the request was
  // received. Fields from `texts` must be present but may be empty, while those from
  // `nullableTexts` may also be null or missing.
  gateway.post(
    '/ovfmobilegateway/api/user/changeOccupationInformation',
    {
      schema: multipartRequest({
        doc: Type.Optional(files),
        request: jsonPart({
          employmentStatus: requiredText,
          income: Type.Optional(Type.Union([Type.Number(), Type.String(), Type.Null()])),
          ...texts('nameOfCompany', 'officePhone', 'officeRoom', 'officeFloor', 'officeBlock', 'officeBuilding'),
          ...texts('officeStreetNo', 'officeStreet'),
          ...nullableTexts('industry', 'occupation', 'position', 'officeArea', 'officeDistrict'),
        }),
      }),
      preHandler: requireLogin,
    },
    ({ body }) => acceptRequest(body.doc),
  )
  gateway.post(
    '/ovfmobilegateway/api/user/changeResidentialInformation',
    {
      schema: multipartRequest({
        doc: Type.Optional(files),
        request: jsonPart({
          ...texts('residentialRoom', 'residentialFloor', 'residentialBlock', 'residentialBuilding'),
          ...texts('residentialStreetNo', 'residentialStreet', 'residenceType', 'residentialPhone'),
          ...nullableTexts('residentialArea', 'residentialDistrict'),
        }),
      }),
      preHandler: requireLogin,
    },
    ({ body }) => acceptRequest(body.doc),
  )

  // Doesn't change the credit limit. Without files `acceptRequest` has nothing to refuse, so a
  // known account gets a reference number.
  gateway.post(
    '/ovfmobilegateway/api/account/requestCreditLimitUp',
    {
      schema: jsonRequest({
        loanAccountNo,
        requestedCreditLimit: Type.Number({ exclusiveMinimum: 0 }),
        contactNumber: mobileNo,
      }),
      preHandler: requireLogin,
    },
    ({ person, body }) => (findAccount(person, body.loanAccountNo) ? acceptRequest() : UNKNOWN_ACCOUNT),
  )
  // The amount must be above 0. A negative one would pass the comparison with the available
  // credit, lower the balance and raise the credit.
  gateway.post(
    '/ovfmobilegateway/api/account/fundTransfer',
    {
      schema: jsonRequest({ accountNumber: loanAccountNo, drawAmount: Type.Number({ exclusiveMinimum: 0 }) }),
      preHandler: requireLogin,
    },
    ({ lender, person, body: { accountNumber, drawAmount, language } }) => {
      const account = findAccount(person, accountNumber)
      const left = account?.balanceModel?.availableCreditLimit ?? 0
      // An unknown account, one without a balance and one that isn't "NORMAL" get the same result
      // as an amount that is too high. An amount equal to the available credit is allowed.
      if (!account?.balanceModel || account.accountStatus !== 'NORMAL' || drawAmount > left) {
        return successReply({ resultStatus: '2001', errorMsg: TOO_MUCH[language] })
      }
      // Goes to the front because the list has the latest first. It runs before the balance
      // changes, so a history created at this moment starts from the old balance.
      getTransactions(lender, account).unshift(newWithdrawal(lender.now(), drawAmount))
      // With a balance of 20000, 30000 available and 5000 drawn, both become 25000. The sum of the
      // two stays the same.
      const balance = (account.balanceModel.balance ?? 0) + drawAmount
      Object.assign(account.balanceModel, { balance, availableCreditLimit: left - drawAmount })
      const transferResult: TransferReceipt = { actualTransferDate: formatDay(lender.now()), refNum: newReference() }
      return successReply({ resultStatus: '0', transferResult })
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/account/requestReleaseSPAccount',
    { schema: jsonRequest({ loanAccountNo }), preHandler: requireLogin },
    ({ person, body }) => {
      const account = findAccount(person, body.loanAccountNo)
      if (!account?.allowReleaseSPAccount) return refusalReply(400, 'NOT_ALLOWED')
      // Allows one request per permission: a second one finds the flag cleared and is refused.
      account.allowReleaseSPAccount = false
      return acceptRequest()
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/account/effectLoan',
    { schema: jsonRequest({ loanAccountNo }), preHandler: requireLogin },
    ({ lender, person, body }) => {
      const account = findAccount(person, body.loanAccountNo)
      // This check must come before the one for `canEffect`. A successful call sets `effectBy` and
      // clears `canEffect`, so a repeated call gets 2101 and not 2104.
      if (!account || account.effectBy) return successReply({ resultStatus: '2101' })
      if (!account.canEffect) return successReply({ resultStatus: '2104' })
      Object.assign(account, { effectBy: new Date(lender.now()).toISOString(), canEffect: false })
      return successReply({ resultStatus: '0' })
    },
  )
}

/**
 * The keys must match the values of `language` in the request, which selects the text directly.
 */
const TOO_MUCH = {
  en_US: 'The amount exceeds your available credit limit.',
  zh_tw: '金額超出您的可用信貸額。',
}

/**
 * `addServicingRoutes` uses this constant and `texts` while it adds the routes, so it can only be
 * called once this module has finished loading.
 */
const nullableTexts = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map(name => [name, nullableText])) as Record<Name, typeof nullableText>

/** Returns schemas of required text fields. A field without a value is sent empty. */
const texts = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map(name => [name, Type.String()])) as Record<Name, ReturnType<typeof Type.String>>

/**
 * A description without a translation stays as it is.
 */
const toChinese = (move: Transaction): Transaction => ({
  ...move,
  transactionDecription: CHINESE_DESCRIPTIONS[move.transactionDecription] ?? move.transactionDecription,
})

/** Returns the content of a statement as HTML. It is in both languages, because the request doesn't say which. */
function toStatementHtml(
  { englishSurname, englishGivenName }: Person,
  account: string,
  date: string,
  moved: Transaction[],
) {
  const row = (...cells: string[]) => `<tr>${cells.map(cell => `<td>${cell}</td>`).join('')}</tr>`
  const facts = [
    ['客戶 Customer', `${englishSurname} ${englishGivenName}`],
    ['貸款戶口 Loan account', account],
    ['月結單日期 Statement date', date],
  ] as const
  // The sign depends only on whether `creditAmount` is set and not zero. Without it, a
  // `totalAmount` of 5000 becomes "- HK$5,000".
  const amount = ({ creditAmount, totalAmount }: Transaction) =>
    `${creditAmount ? '+' : '-'} HK$${totalAmount.toLocaleString('en')}`
  // Each transaction shows the translated description before the original. If there is no
  // translation, the same text appears twice.
  return `<table>${facts.map(([name, value]) => row(name, value)).join('')}</table>
<p><b>交易紀錄 Transactions</b></p>
<table>${moved.map(one => row(`${one.transactionDate}  ${toChinese(one).transactionDecription} ${one.transactionDecription}`, amount(one))).join('')}</table>`
}
