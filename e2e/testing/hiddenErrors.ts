import { expect, type BrowserContext, type ConsoleMessage } from '@playwright/test'

/** In characters. Shorter texts appear in reports by chance. */
const MIN_SECRET_LENGTH = 6

/**
 * The app requests gifts and card terms without a token at first. The lender refuses that, and the app then gets a
 * token.
 */
const isExpectedRefusal = (message: ConsoleMessage) =>
  message.text().includes('status of 401') && /\/crossSell\/(terms|welcome-gifts)/.test(message.location().url)

declare global {
  /** Remembers a text that was typed into a field. */
  function recordTypedText(text: string): void
}

/**
 * Runs a test, and then fails it for errors that its assertions can't notice:
 * - uncaught errors, and unexpected errors and warnings on the console
 * - placeholders such as `{{name}}` on the screen at the end
 * - typed texts or tokens in crash reports, on the console or in unencrypted storage, if they have 6 characters or more
 *
 * Replies with an error status usually count as errors too. They don't if the request's address contains one of the
 * `expectedFailures`.
 */
export async function failOnHiddenErrors(
  context: BrowserContext,
  expectedFailures: string[],
  runTest: () => Promise<void>,
) {
  const faults: string[] = []
  const reports: string[] = []
  const secrets = new Set<string>()

  // Browsers log every request that fails. Connections only break in tests that want it.
  const isExpected = (message: ConsoleMessage) =>
    message.text().startsWith('Failed to load resource') &&
    (message.text().includes('net::') ||
      isExpectedRefusal(message) ||
      expectedFailures.some(path => message.location().url.includes(path)))

  context.on('weberror', error => faults.push(String(error.error().stack)))
  context.on('console', message => {
    reports.push(message.text())
    const isFault = message.type() === 'error' || message.type() === 'warning'
    if (isFault && !isExpected(message)) faults.push(`${message.text()} (${message.location().url})`)
  })
  context.on('request', request => {
    if (request.url().endsWith('/crash-reports')) reports.push(request.postData() ?? '')
    const headers = request.headers()
    for (const name of ['authorization', 'cc-authorization']) secrets.add(headers[name]?.replace('Bearer ', '') ?? '')
  })
  await context.exposeBinding('recordTypedText', (_page, text: string) => secrets.add(text))
  await context.addInitScript(() =>
    addEventListener('input', ({ target }) => recordTypedText((target as HTMLInputElement).value ?? ''), true),
  )

  await runTest()
  for (const page of context.pages()) {
    reports.push(await page.evaluate(() => Object.values(localStorage).join('\n')).catch(() => ''))
    const shown = await page.evaluate(() => document.body.innerHTML).catch(() => '')
    for (const [text] of shown.matchAll(/.{0,40}{{.{0,40}/g)) faults.push(`A placeholder without a value: ${text}`)
  }
  expect(faults, 'errors that the screen does not show').toEqual([])
  const allReports = reports.map(removeLineNumbers).join('\n')
  const leaked = [...secrets].filter(secret => secret.length >= MIN_SECRET_LENGTH && allReports.includes(secret))
  expect(leaked, 'typed texts and tokens in crash reports, on the console or in plain storage').toEqual([])
}

/** Line and column numbers could look like a typed text. */
const removeLineNumbers = (report: string) => report.replace(/:\d+:\d+/g, '')
