import { expect, type BrowserContext, type ConsoleMessage } from '@playwright/test'

/** Shorter texts stand in reports by chance. */
const SHORTEST_SECRET = 6

/** Gifts and card terms are refused to whoever has no token yet, which is how the app gets one. */
const isFirstRefusal = (message: ConsoleMessage) =>
  message.text().includes('status of 401') && /\/crossSell\/(terms|welcome-gifts)/.test(message.location().url)

declare global {
  /** Hears every text that is typed. */
  function hearTyping(text: string): void
}

/**
 * Runs the journey, and fails it on an uncaught error, an unexpected line on the console, a text with an empty place or a
 * secret that lies open.
 */
export async function watchForFaults(context: BrowserContext, failing: string[], run: () => Promise<void>) {
  const faults: string[] = []
  const reports: string[] = []
  const secrets = new Set<string>()

  // The browser itself tells of every call that fails. Connections break only where a journey breaks them.
  const isMeant = (message: ConsoleMessage) =>
    message.text().startsWith('Failed to load resource') &&
    (message.text().includes('net::') ||
      isFirstRefusal(message) ||
      failing.some(path => message.location().url.includes(path)))

  context.on('weberror', error => faults.push(String(error.error().stack)))
  context.on('console', message => {
    reports.push(message.text())
    const isFault = message.type() === 'error' || message.type() === 'warning'
    if (isFault && !isMeant(message)) faults.push(`${message.text()} (${message.location().url})`)
  })
  context.on('request', request => {
    if (request.url().endsWith('/crash-reports')) reports.push(request.postData() ?? '')
    const headers = request.headers()
    for (const name of ['authorization', 'cc-authorization']) secrets.add(headers[name]?.replace('Bearer ', '') ?? '')
  })
  await context.exposeBinding('hearTyping', (_page, text: string) => secrets.add(text))
  await context.addInitScript(() =>
    addEventListener('input', ({ target }) => hearTyping((target as HTMLInputElement).value ?? ''), true),
  )

  await run()
  for (const page of context.pages()) {
    reports.push(await page.evaluate(() => Object.values(localStorage).join('\n')).catch(() => ''))
    const shown = await page.evaluate(() => document.body.innerHTML).catch(() => '')
    for (const [text] of shown.matchAll(/.{0,40}{{.{0,40}/g)) faults.push(`A place that nobody has filled: ${text}`)
  }
  expect(faults, 'faults that nobody sees').toEqual([])
  const told = reports.map(withoutPlaces).join('\n')
  const leaked = [...secrets].filter(secret => secret.length >= SHORTEST_SECRET && told.includes(secret))
  expect(leaked, 'typed texts and tokens in crash reports, on the console or in plain storage').toEqual([])
}

/** Numbers of lines and columns could look like something typed. */
const withoutPlaces = (report: string) => report.replace(/:\d+:\d+/g, '')
