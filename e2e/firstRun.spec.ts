import {
  button,
  pressWheneverVisible,
  expect,
  heading,
  installPageClock,
  waitForHome,
  test,
  type Page,
} from './testing/fixtures'

async function scrollTermsToEnd(page: Page) {
  await page.getByText('Who we are').hover()
  await expect(async () => {
    await page.mouse.wheel(0, 2000)
    await expect(button(page, 'I Agree')).toBeVisible({ timeout: 500 })
  }).toPass()
}

test('shows the terms and the introduction to a new user once, then opens home', async ({ page, start }) => {
  await start({ isNew: true })
  await expect(heading(page, '應用程式使用條款')).toBeVisible()

  await test.step('switches the language to English', async () => {
    await button(page, '語言').click()
    await page.getByRole('radio', { name: 'English' }).click()
    await expect(heading(page, 'Terms of use')).toBeVisible()
    await expect(page.getByText('Who we are')).toBeVisible()
  })
  await test.step('offers to agree only at the end of the terms', async () => {
    await expect(button(page, 'I Agree')).toBeHidden()
    await scrollTermsToEnd(page)
  })
  await test.step('explains after a refusal that the terms must be accepted', async () => {
    await button(page, 'Reject').click()
    await expect(page.getByText('Please accept the terms of use before starting to use the app.')).toBeVisible()
    await button(page, 'CONFIRM').click()
  })
  await test.step('shows the pages of the introduction', async () => {
    await button(page, 'I Agree').click()
    const pages = page.getByRole('tab')
    await expect(heading(page, '100% Online, Just "Swiftapply"')).toBeInViewport()
    await expect(pages.first()).toHaveAttribute('aria-selected', 'true')
    await pages.nth(3).click()
    await expect(heading(page, 'FPS Repayment')).toBeInViewport()
    await expect(pages.nth(3)).toHaveAttribute('aria-selected', 'true')
  })

  // Agreeing isn't stored until the introduction is finished, so the terms open again.
  await page.reload()
  await scrollTermsToEnd(page)
  await button(page, 'I Agree').click()
  await button(page, 'EXPLORE NOW').click()
  await waitForHome(page)

  await page.reload()
  await waitForHome(page)
})

test("starts an application by a friend's deferred deep link once a new user has agreed to the terms", async ({
  page,
  start,
}) => {
  await start({ isNew: true })
  await button(page, '語言').click()
  await page.getByRole('radio', { name: 'English' }).click()
  await page.evaluate(() => phone.openAttributionLink('https://www.tallyra.example/en/mgm/x/FRIEND1'))
  await scrollTermsToEnd(page)
  await button(page, 'I Agree').click()
  await button(page, 'EXPLORE NOW').click()
  await expect(page.getByText('Step 1/3')).toBeVisible()
})

for (const link of ['tallyra://swa/MGMProgram', 'https://www.tallyra.example/tc/zolva/detail/1']) {
  test(`opens a link before the terms, which follow when the link's screen is closed: ${link}`, async ({
    page,
    start,
  }) => {
    await start({ isNew: true, startLink: link })
    await page
      .getByRole('button', { name: /^(返回|關閉)$/ })
      .first()
      .click()
    await expect(heading(page, '應用程式使用條款')).toBeVisible()
  })
}

test('shows an alert for a link to an expired application, then the terms', async ({ page, start }) => {
  await start({ isNew: true, startLink: 'https://www.tallyra.example/tc/loan-offer/GONE1/nonce-GONE1' })
  await expect(page.getByText('你的申請已逾時')).toBeVisible()
  await button(page, '確認').click()
  await expect(heading(page, '應用程式使用條款')).toBeVisible()
})

test('lets the user reload terms that failed to load, and accept short terms without scrolling', async ({
  page,
  start,
  lender,
}) => {
  for (const path of ['media/getzh_hkJson', 'media/getCmsDataVersion']) await lender.changeAnswer(path, { status: 500 })
  await start({ isNew: true })
  // The failed request shows an alert as well, unless the app was still starting.
  await pressWheneverVisible(page, '確認')
  await expect(button(page, '請再試一次')).toBeVisible()
  await expect(button(page, '我同意')).toBeHidden()

  await lender.resetChanges()
  await lender.changeSettings({ texts: { en: {}, zh_hk: { APP_USAGE_TNC: '<p>請小心使用。</p>' } } })
  await button(page, '請再試一次').click()
  await expect(page.getByText('請小心使用。')).toBeVisible()
  await button(page, '我同意').click()
  await expect(heading(page, '「快申請」全程網上')).toBeVisible()
})

test('shows no error while the terms are still loading', async ({ page, start, lender }) => {
  await installPageClock(page)
  await lender.changeAnswer('media/getzh_hkJson', { delay: 15_000 })
  await start({ isNew: true })
  await expect(async () => {
    await page.clock.runFor(2000)
    await expect(heading(page, '應用程式使用條款')).toBeVisible({ timeout: 100 })
  }).toPass()
  await expect(page.getByRole('progressbar')).toBeVisible()
  await expect(button(page, '請再試一次')).toBeHidden()
})
