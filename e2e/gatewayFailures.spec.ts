import { button, expect, heading, installPageClock, waitForHome, test, type Page } from './testing/fixtures'

/** Ways in which a request can fail. */
const FAILURES = {
  'an error status': { status: 500 },
  'an HTML page': { body: '<html><h1>Bad Gateway</h1></html>' },
  'an empty response': { body: '' },
  'a closed connection': { answer: 'hangUp' },
  'no response': { answer: 'silence' },
} as const
type Failure = keyof typeof FAILURES

const alert = (page: Page, text: string) => page.getByRole('alertdialog').filter({ hasText: text })
const maintenance = (page: Page) => page.getByRole('alertdialog', { name: 'System Maintenance' })

/** Closes these alerts in turn, then checks that the home screen can be used and no other alert is open. */
async function closeAlertsAndReachHome(page: Page, ...alerts: string[]) {
  for (const text of alerts) await alert(page, text).getByRole('button', { name: 'OK' }).click()
  await waitForHome(page)
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
}

/**
 * Lets a request without a response time out. Such requests may use up all connections, so this checks the browser's
 * requests instead of the lender's.
 */
async function letRequestTimeOut(page: Page, path: string) {
  const asked = async () => (await page.requests()).map(request => request.url())
  await expect.poll(asked).toContainEqual(expect.stringMatching(`${path}$`))
  await page.clock.fastForward('00:31')
}

/** Requests that the app sends when it starts, how each fails, and whether the user sees an alert about it. */
const START_REQUESTS: [path: string, failure: Failure, isShown: boolean, times?: number][] = [
  ['api/idv/getIamSmartDisabledStatus', 'an error status', true],
  ['api/common/sysconfig/PASS_KEY', 'an HTML page', false],
  ['api/common/sysconfig/RESUME_APPLICATION', 'an empty response', false],
  ['api/common/getLatestAppVersion', 'no response', true],
  ['media/getCmsDataVersion', 'a closed connection', true],
  // The first start requests the texts twice, so two failures could show two alerts.
  ['media/getenJson', 'an error status', true, 1],
  ['api/v2/common/districts', 'no response', false],
  ['api/common/getOption', 'no response', true],
  ['api/common/getAllBankModels', 'an HTML page', false],
  ['api/v2/common/branches', 'an empty response', false],
  ['api/common/nationalities', 'a closed connection', true],
  ['media/getMediaJson', 'an error status', false],
  ['/remote-config', 'a closed connection', false],
]

for (const [path, failure, hasAlert, times] of START_REQUESTS) {
  test(`reaches home with at most one alert when ${path} gets ${failure}`, async ({ page, start, lender }) => {
    await lender.changeAnswer(path, { ...FAILURES[failure], times })
    await installPageClock(page, path)
    await start()
    if (failure === 'no response') await letRequestTimeOut(page, path)
    await closeAlertsAndReachHome(page, ...(hasAlert ? ['The system is busy'] : []))
  })
}

test("delays home by only a few seconds for a list that home doesn't show", async ({ page, start, lender }) => {
  await lender.changeAnswer('api/common/getOption', FAILURES['no response'])
  await installPageClock(page)
  await start()
  await expect.poll(() => lender.getCalledPaths()).toContain('api/common/getOption')
  await page.clock.fastForward('00:11')
  await closeAlertsAndReachHome(page)
})

for (const [failure, change] of Object.entries(FAILURES)) {
  test(`shows the maintenance alert while all requests get ${failure}, and starts once the lender is back`, async ({
    page,
    start,
    lender,
  }) => {
    await lender.changeAnswer('*', change)
    await installPageClock(page)
    await start()
    const refresh = maintenance(page).getByRole('button', { name: 'Refresh' })
    if (failure === 'no response') await letRequestTimeOut(page, 'healthCheck')
    await expect(maintenance(page)).toContainText('System is under maintenance. Please come back later.')

    await refresh.click()
    await expect(refresh).toBeDisabled()
    await page.clock.fastForward('00:31')
    await expect(refresh).toBeEnabled()

    // Requests that are still waiting now will succeed, so the app needn't send them again.
    const before = (await lender.getCalls()).length
    await lender.resetChanges()
    // Lets the most recent requests time out as well. The start waits for them, although they get no response.
    if (failure === 'no response') await page.clock.fastForward('00:06')
    await refresh.click()
    await closeAlertsAndReachHome(page)
    await expect(page.locator('img').first()).toBeVisible()
    const findMissingRequests = async () => {
      const asked = (await lender.getCalledPaths()).slice(before)
      return START_REQUESTS.slice(0, -1).flatMap(([path]) => (asked.includes(path) ? [] : [path]))
    }
    await expect.poll(findMissingRequests).toEqual([])
  })
}

/** Switches the network on or off. */
async function setNetwork(page: Page, online: boolean) {
  const calls = /\/(ovfmobilegateway|remote-config)/
  if (online) await page.unroute(calls)
  else await page.route(calls, route => route.abort('internetdisconnected'))
}

test('shows one alert when the app starts without a network, and loads the rest once online', async ({
  page,
  start,
  lender,
}) => {
  await setNetwork(page, false)
  await start({ online: false })
  await closeAlertsAndReachHome(page, 'No network available')
  await button(page, 'Menu').click()
  await button(page, 'Close').last().click()
  await closeAlertsAndReachHome(page)

  await setNetwork(page, true)
  await page.evaluate(() => phone.set({ online: true }))
  await expect(page.locator('img').first()).toBeVisible()
  await expect
    .poll(() => lender.getCalledPaths())
    .toEqual(expect.arrayContaining(['api/common/getOption', 'media/getenJson']))
  await closeAlertsAndReachHome(page)
})

test('lets a new user retry when the first start has no network', async ({ page, start }) => {
  await setNetwork(page, false)
  await start({ isNew: true, online: false })
  await alert(page, '網絡').getByRole('button', { name: '確認' }).click()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await expect(button(page, '請再試一次')).toBeVisible()
  await setNetwork(page, true)
  await page.evaluate(() => phone.set({ online: true }))
  await expect(page.getByText('我們是誰')).toBeVisible()
})

test('shows an alert and then the login when the customer has logged in on another device', async ({
  page,
  start,
  lender,
}) => {
  await start()
  await waitForHome(page)
  await lender.changeAnswer('api/common/notifications/language', { status: 401 })
  await button(page, 'Menu').click()
  await button(page, 'Language').last().click()
  await page.getByRole('radio', { name: '中文' }).click()
  const conflict = page.getByRole('alertdialog')
  await expect(conflict).toHaveCount(1)
  await page.keyboard.press('Escape')
  await conflict.getByRole('button').first().click()
  await expect(heading(page, '登入')).toBeVisible()
})

test("shows the lender's advice when the network blocks its servers, at the start and later", async ({
  page,
  start,
  lender,
}) => {
  const advice = {
    title_en: 'Blocked network',
    content_en: 'Please turn off your VPN.',
    content_tc: '請關閉VPN。',
    button_en: 'Try again',
    alert_popup_btn_title_en: 'Got it',
  }
  const block = () =>
    lender.changeAnswer('*', { status: 403, headers: { 'cf-ray': '1' }, body: '<html>Blocked</html>' })
  const unblock = async () => {
    await lender.resetChanges()
    await lender.changeSettings({ remoteConfig: { vpn_alert: JSON.stringify(advice) } })
  }
  await unblock()
  await block()
  await start()
  await expect(page.getByRole('alertdialog', { name: 'Blocked network', exact: true })).toContainText(
    'turn off your VPN',
  )
  await unblock()
  await button(page, 'Try again').click()
  await closeAlertsAndReachHome(page)

  await button(page, 'Menu').click()
  await button(page, 'Language').last().click()
  await block()
  await page.getByRole('radio', { name: '中文' }).click()
  await expect(alert(page, '請關閉VPN。')).toHaveCount(1)
})

test('reports failed requests without the secrets of the opened links', async ({ page, start, lender }) => {
  const reports = () => page.evaluate(() => phone.crashReports)
  const LINKS = {
    'api/application/authenticateRetakeIdvRequest': 'retake-idv/secret1/secret-token',
    'api/loanOffer/checkLoanOfferSMSNonce': 'loan-offer/secret1/secret-nonce',
    'api/document/verifyLink': 'document/submit/secret-submission',
  }
  /**
   * The buttons that close the alert about a login on another device. For an old offer, a visitor sees an alert that it
   * has expired instead.
   */
  const ALERT_BUTTONS: Record<string, string> = {
    'api/loanOffer/checkLoanOfferSMSNonce': 'OK',
    'api/document/verifyLink': 'OK, I GOT IT',
  }
  await installPageClock(page)
  await start()
  await waitForHome(page)
  const loginElsewhere = { status: 401 }
  const failures = [...Object.values(FAILURES), loginElsewhere, { status: 403, headers: { 'cf-ray': '1' } }]
  for (const failure of failures) {
    await lender.changeAnswer('*', failure)
    for (const [path, link] of Object.entries(LINKS)) {
      const before = (await lender.getCalledPaths()).length
      await page.evaluate(url => phone.openLink(url), `https://www.tallyra.example/${link}`)
      await expect.poll(async () => (await lender.getCalledPaths()).slice(before)).toContain(path)
      if (failure === FAILURES['no response']) await page.clock.fastForward('00:31')
      // An open alert blocks the next link, and a late alert would cover the next screen.
      const alertButton = failure === loginElsewhere && ALERT_BUTTONS[path]
      if (alertButton) await button(page, alertButton).click()
    }
  }
  for (const path of Object.keys(LINKS)) {
    expect(await reports()).toContainEqual(
      expect.objectContaining({ tags: expect.objectContaining({ path: `/ovfmobilegateway/${path}` }) }),
    )
  }
  const sent = (await lender.getCalls()).filter(({ path }) => path === '/crash-reports')
  expect(sent.length).toBeGreaterThan(0)
  expect(JSON.stringify([await reports(), sent.map(({ body }) => body)])).not.toContain('secret')
})
