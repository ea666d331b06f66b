/*
 * Tests account statements and transactions through the gateway's routes. The tests reach into
 * `gateway.lender` to set the clock, the ledger and the session, then check what the routes
 * return. The gateway is shared, so changes to the lender last from one case to the next.
 */
import { openSession } from './sessions'
import { newWithdrawal } from './content/ledgers'
import * as documentPdf from './drawing/documentPdf'
import { startTestGateway } from './testGateway'

type Opened = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Opened
beforeAll(async () => {
  gateway = await startTestGateway({ log: 'silent' })
})
afterAll(() => gateway.close())

const DAY = 86_400_000

// Times of Hong Kong.
test.each([
  ['2025-04-20T00:30', '2025-04-20', '2025-03-21'],
  ['2025-04-19T23:30', '2025-03-20', '2025-02-21'],
  ['2024-03-31T12:00', '2024-03-20', '2024-02-21'],
  ['2025-08-25T12:00', '2025-08-20', '2025-07-21'],
  ['2026-01-01T00:30', '2025-12-20', '2025-11-21'],
  ['2026-01-20T07:59', '2026-01-20', '2025-12-21'],
])('at %s the latest statement is of %s and begins on %s', async (time, statementDate, first) => {
  const { lender } = gateway
  // The offset matters: 00:30 on 20 April in Hong Kong is still 19 April in UTC, yet the statement
  // of 20 April must already exist.
  const now = Date.parse(`${time}+08:00`)
  // The difference may be negative, since some rows are earlier than the row before them.
  lender.advanceClock(now - lender.now())
  const person = lender.people.find(({ login }) => login.username === 'active')!
  // Puts the activation long before every tested period, so that it can't shorten a statement.
  const { account } = Object.assign(person.accounts[0]!, { effectBy: '2020-01-01T00:00:00Z' })
  // One withdrawal a day for 100 days, so each day of the latest statement period has exactly one.
  lender.ledgers.set(
    account,
    Array.from({ length: 100 }, (_, days) => newWithdrawal(now - days * DAY, 1000)),
  )

  // Opens the session directly, without the login routes.
  const headers = { Authorization: `Bearer ${openSession(lender, person, 'phone')}` }
  const dates = await gateway.post(
    '/ovfmobilegateway/api/account/statement/getStatementDates',
    { accountNumber: account },
    headers,
  )
  expect((await dates.json()).data.statementDates[0]).toBe(statementDate)

  // The spy still runs the real function and records its arguments, so the statement can be
  // checked without reading a PDF.
  const create = jest.spyOn(documentPdf, 'createDocumentPdf')
  const submitTime = new Date().toISOString()
  const request = { loanAccountNo: account, statementDate, submitTime }
  await gateway.send('POST', '/ovfmobilegateway/api/account/generateEStatement', request, headers)
  // Finds the dates that are followed by a space in the third argument, the newest first.
  const days = create.mock.lastCall![2].match(/\d{4}-\d\d-\d\d(?= )/g)!
  // The count shows that no day is missing or doubled: 21 March to 20 April is 30 days apart, plus
  // 1, so 31 entries.
  expect([days.at(-1), days[0], days.length]).toEqual([
    first,
    statementDate,
    (Date.parse(statementDate) - Date.parse(first)) / DAY + 1,
  ])
})

test('an account that was just activated has no transactions yet', async () => {
  const { lender } = gateway
  const person = lender.people.find(({ login }) => login.username === 'inactive')!
  const request = { loanAccountNo: person.accounts[0]!.account }
  const headers = { Authorization: `Bearer ${openSession(lender, person, 'phone')}` }
  const send = async (path: string) =>
    (await (await gateway.post(`/ovfmobilegateway/api/account/${path}`, request, headers)).json()).data
  // Activation must come first, as the second request asks for the transactions of the account it
  // activates.
  expect(await send('effectLoan')).toEqual({ resultStatus: '0' })
  expect(await send('getCurrentTransactionRecord')).toEqual({ transactionRecords: [] })
})
