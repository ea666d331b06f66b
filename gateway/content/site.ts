/*
 * Renders the lender's web site as HTML strings in English or Traditional Chinese. `PAGES` holds
 * each page as data plus a `main` function, and `renderPage` sets what `main` returns between a
 * shared header and footer. The helpers return pieces of markup that are joined as they are, so
 * the texts given to them count as HTML. Drawings, styles and fonts are all written into the page.
 * The fonts are read from disk once, when the module loads, so a missing font file makes the
 * import fail.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { mgm as mgmEn } from '@/i18n/tables/mgm.en'
import { mgm as mgmTc } from '@/i18n/tables/mgm.tc'
import { SHAPES, type Shape } from '../drawing/shapes'
import { en } from './texts/en'
import { tc } from './texts/tc'

type Language = 'en' | 'tc'
type Translations = Record<Language, string>
type Page = {
  title: Translations
  lead: Translations
  /**
   * The drawing at the top of the page, above the title.
   */
  shape: Shape
  /**
   * Returns what stands between the top section and the footer. `address` is the path of the page
   * itself, and links are made by appending to it, so it must not end with a slash. Pages without
   * such links leave the parameter out.
   */
  main: (language: Language, address: string) => string
}

/**
 * `box` supplies the last two numbers of the view box, its width and height. The size on screen
 * comes from `STYLE`, by the element around the drawing. Screen readers skip it, because the text
 * beside it says what matters.
 */
const renderShape = (shape: Shape) =>
  `<svg viewBox="0 0 ${SHAPES[shape].box.join(' ')}" aria-hidden="true">${SHAPES[shape].drawing}</svg>`

/**
 * `text` goes into a paragraph, so it may contain inline markup such as the links of the home
 * page, but no block elements: those would end the paragraph early.
 */
const renderCard = (shape: Shape, title: string, text: string) =>
  `<article>${renderShape(shape)}<div><h3>${title}</h3><p>${text}</p></div></article>`

/** Returns the English or the Chinese version, depending on `language`. */
const translate = <Words>(language: Language, english: Words, chinese: Words) => (language === 'en' ? english : chinese)

/** A button to the application. The app recognises this link: it closes the page and opens its own application. */
const applyButton = (language: Language, address: string) =>
  `<a class="button" href="${address}/tallyra-mobileapp">${translate(language, 'Apply in the app', '立即申請')}</a>`

/**
 * The order of cells matters: `STYLE` keeps the first cell of a row on one line and sets the last
 * one in bold. So the label goes first, and the figure or reward last. Headings are ordinary rows
 * too.
 */
const renderRows = (rows: string[][]) =>
  rows.map(row => `<tr>${row.map(cell => `<td>${cell}</td>`).join('')}</tr>`).join('')

/** The first table has the figures. The app hides the second one, which advertises the app. */
const renderProgramme = (language: Language, rows: string[][]) =>
  `<section><table>${renderRows(rows)}</table><table class="advert"><tr><td>${renderShape('arm')}</td><td>${translate(language, 'Easier in the app: get Tallyra now.', '使用應用程式更方便，立即下載Tallyra。')}</td></tr></table></section>`

/**
 * A constant of its own because `PAGES` lists it under two paths. It builds no links from its
 * address, so it reads the same under both.
 */
const referral: Page = {
  title: { en: 'Good friends share rewards', tc: '好友同行，齊享獎賞' },
  lead: {
    en: 'Your friend receives HK$300, and you up to HK$60,000.',
    tc: '朋友可享HK$300，你可享高達HK$60,000。',
  },
  shape: 'friends',
  // The first row serves as the heading. The others come from the same tables as the app's own
  // texts, reduced to two columns. The amounts in `lead` above are typed by hand and don't follow
  // those tables.
  main: language =>
    renderProgramme(language, [
      [translate(language, 'Your friend’s loan', '朋友的貸款額'), translate(language, 'Your reward', '你的獎賞')],
      ...translate(language, mgmEn, mgmTc).table.data.map(({ range, reward }) => [range, reward]),
    ]) +
    `<section><h2>${translate(language, en.MGM_TNC_SUBTITLE, tc.MGM_TNC_SUBTITLE)}</h2>${translate(language, en.MGM_TNC_CONTENT, tc.MGM_TNC_CONTENT)}</section>`,
}

/**
 * Takes the terms in both languages at once, and `main` picks one when the page is rendered. The
 * HTML lands in a section, so lists and paragraphs are fine.
 */
const newTermsPage = (title: Translations, html: Translations): Page => ({
  title,
  lead: { en: 'Please read them before you go on.', tc: '請於繼續前細閱。' },
  shape: 'shield',
  main: language => `<section>${html[language]}</section>`,
})

/** The pages of the lender's web site, by path without the language. */
export const PAGES: Record<string, Page> = {
  '': {
    title: { en: 'Money that fits your life', tc: '貸款，配合你的生活' },
    lead: { en: 'Personal loans and a credit line, all in one app.', tc: '私人貸款及循環信貸，盡在一個應用程式。' },
    shape: 'town',
    // The key of this page is empty, so its address is the root of the language. Appending
    // `/loans` to "/website/en" gives "/website/en/loans", and what is appended has to be a key of
    // `PAGES`.
    main: (language, address) =>
      `<section>${renderCard('plane', translate(language, 'Loans', '貸款'), `<a href="${address}/loans">${translate(language, 'See what we offer', '了解我們的產品')}</a>`)}
      ${renderCard('friends', translate(language, 'Referral programme', '推薦計劃'), `<a href="${address}/mgm">${translate(language, 'Share with a friend', '與朋友分享')}</a>`)}
      ${renderCard('coin', translate(language, 'Points', '積分獎賞'), `<a href="${address}/points_program/redemption/index.html">${translate(language, 'Choose a reward', '換領獎賞')}</a>`)}</section>`,
  },
  loans: {
    title: { en: 'Our loans', tc: '貸款服務' },
    lead: {
      en: 'Clear rates, no fee for applying, no fee for repaying early.',
      tc: '利率清晰，申請及提早還款均不收費。',
    },
    shape: 'coin',
    // The button leads from "/website/en/loans" to "/website/en/loans/tallyra-mobileapp", which
    // has its own entry below. The figures of the example are fixed text and belong together: 1%
    // per month compounds to 1.01^12 = 1.1268, so 12.68% a year, and HK$50,000 over 12 months then
    // costs HK$4,442 a month. Whoever changes one has to work out the others again.
    main: (language, address) =>
      `<section><h2>${translate(language, 'Choose what fits', '選擇合適的貸款')}</h2>
      ${renderCard('arm', 'Swiftapply', translate(language, 'A personal loan from HK$5,000, fully online. Paid out by FPS, day and night.', '私人貸款低至HK$5,000，全程網上申請，全天候以轉數快發放。'))}
      ${renderCard('coin', 'Zolva', translate(language, 'A credit line for whatever comes. You pay interest only on what you use.', '循環信貸，隨時備用，只按已用金額計息。'))}
      ${renderCard('plane', translate(language, 'Debt consolidation', '結餘轉戶'), translate(language, 'Bring your cards and loans together and pay once a month.', '整合信用卡及貸款，每月只還一次。'))}
      ${applyButton(language, address)}</section>
      <section><h2>${translate(language, 'An example', '還款例子')}</h2><table>${renderRows([
        [translate(language, 'Loan amount', '貸款額'), 'HK$50,000'],
        [translate(language, 'Term', '還款期'), translate(language, '12 months', '12個月')],
        [translate(language, 'Annualised percentage rate', '實際年利率'), '12.68%'],
        [translate(language, 'Monthly instalment', '每月還款額'), 'HK$4,442'],
      ])}</table></section>`,
  },
  'loans/welcome-offer': {
    title: { en: 'Welcome offer', tc: '迎新優惠' },
    lead: { en: 'The first month’s interest is on us.', tc: '首月利息由我們送出。' },
    shape: 'plane',
    // This page lies one level below the loans, so the last part of its address is removed before
    // the button appends its own. Otherwise the link would end in
    // "/loans/welcome-offer/tallyra-mobileapp", which isn't a key of `PAGES`.
    main: (language, address) =>
      `<section><h2>${translate(language, 'Up to HK$1,000 for new customers', '新客戶可享高達HK$1,000')}</h2>
      ${renderCard('calendar', translate(language, 'Pay on time', '準時還款'), translate(language, 'Repay every instalment on its day, and the interest of the first month comes back with the last one.', '準時繳付每期供款，首月利息將於最後一期退還。'))}
      ${renderCard('coin', translate(language, 'From HK$10,000', '貸款滿HK$10,000'), translate(language, 'For loans of 12 months or longer.', '適用於還款期12個月或以上的貸款。'))}
      ${applyButton(language, address.replace('/welcome-offer', ''))}
      <p class="small">${translate(language, en.INFORMATION_DISCLAIMER, tc.INFORMATION_DISCLAIMER)}</p></section>`,
  },
  'loans/tallyra-mobileapp': {
    title: { en: 'Go on in the app', tc: '請在應用程式繼續' },
    lead: { en: 'Tallyra takes you through the application in ten minutes.', tc: 'Tallyra助你十分鐘內完成申請。' },
    shape: 'arm',
    // `_top` opens the link in the whole window. Without it, the app would load inside the frame
    // that shows this page.
    main: language =>
      `<section><a class="button" href="/" target="_top">${translate(language, 'Open Tallyra', '開啟Tallyra')}</a></section>`,
  },
  mgm: referral,
  'referral_program/rewards/index.html': referral,
  'points_program/redemption/index.html': {
    title: { en: 'Your points, your choice', tc: '積分換領，任你選擇' },
    lead: { en: 'One point for each HK$100 that you repay on time.', tc: '準時還款每HK$100可得1分。' },
    shape: 'coin',
    // The points stand in the first cell and the reward in the last, which makes the reward bold.
    main: language =>
      renderProgramme(language, [
        ['200', translate(language, 'HK$50 supermarket voucher', 'HK$50超市禮券')],
        ['400', translate(language, 'HK$100 coffee card', 'HK$100咖啡卡')],
        ['1,000', translate(language, 'HK$250 off your next instalment', '下期供款減HK$250')],
      ]) +
      `<section>${renderCard('calendar', translate(language, 'How to redeem', '換領方法'), translate(language, 'Show this page and your identity card at any branch.', '於任何分行出示本頁及身份證。'))}</section>`,
  },
  identity_procedures_terms: newTermsPage(
    { en: 'Terms for Authentication Procedures', tc: '認證程序條款及細則' },
    { en: en.ECO_TNC2_S1 + en.ECO_TNC2_S3, tc: tc.ECO_TNC2_S1 + tc.ECO_TNC2_S3 },
  ),
  ovf_messaging_account_terms: newTermsPage(
    { en: 'Terms of our Official Messaging Account', tc: '官方通訊帳戶條款及細則' },
    {
      en: '<ol><li>Our official account bears a green tick. Do not answer any other that uses our name.</li><li>We use it to tell you how your application stands. We never ask for passwords there.</li><li>You can stop the messages at any time by answering STOP.</li></ol>',
      tc: '<ol><li>我們的官方帳戶附有綠色剔號。如有其他帳戶使用我們的名義，切勿回覆。</li><li>我們會以此通知你申請進度，絕不會索取密碼。</li><li>你可以隨時回覆「停止」以取消訊息。</li></ol>',
    },
  ),
}

/** The fonts are part of the page, because the app shows it in a frame that can't load other files. */
const embedFont = (face: string) =>
  `url(data:font/ttf;base64,${readFileSync(join(__dirname, `../../src/assets/fonts/Lato-${face}.ttf`), 'base64')})`

/**
 * Built once and copied into each page, fonts included. Both font rules use the same family name:
 * the first covers the normal weight, and the second 700 to 900, so the button's 900 uses the bold
 * file as well.
 */
const STYLE = `
  @font-face { font-family: Lato; src: ${embedFont('Regular')} }
  @font-face { font-family: Lato; src: ${embedFont('Bold')}; font-weight: 700 900 }
  * { box-sizing: border-box }
  body { margin: 0; color: #3c3c3c; background: #fafafa; font: 16px/1.5 Lato, system-ui, sans-serif }
  a { color: #bf0000 }
  h1 { margin: 12px 0 0; font-size: 28px; line-height: 1.2 }
  h2 { margin: 4px 0 14px; font-size: 20px }
  h3 { margin: 0; font-size: 17px }
  p { margin: 4px 0 }
  li { margin: 0 0 8px }
  header { display: flex; gap: 12px; align-items: center; padding: 14px 20px; background: #fff }
  header svg { width: 38px }
  header b { flex: 1; font-size: 20px }
  section { max-width: 720px; margin: 0 auto; padding: 20px }
  .hero { max-width: none; padding: 28px 20px; background: #d0f3ff; text-align: center }
  .hero svg { height: 132px; max-width: 100% }
  article { display: flex; gap: 16px; align-items: center; margin: 0 0 12px; padding: 16px; border-radius: 16px; background: #fff }
  article svg { flex: 0 0 56px; width: 56px; height: 64px }
  table { width: 100%; border-collapse: collapse; border-radius: 16px; overflow: hidden; background: #fff }
  td { padding: 14px 16px; border-bottom: 1px solid #f0f0f0 }
  td:first-child { white-space: nowrap }
  td:last-child { font-weight: 700 }
  .advert { margin-top: 16px; background: #ffeded }
  .advert svg { width: 40px }
  .button {
    display: block; max-width: 320px; margin: 24px auto 8px; padding: 14px 24px; border-radius: 28px;
    color: #fff; background: #f00; font-weight: 900; text-align: center; text-decoration: none;
  }
  .button:focus-visible { outline: 3px solid #00b4f0; outline-offset: 3px }
  .small, footer { color: #818181; font-size: 13px; text-align: center }
  footer { padding: 24px }`

/**
 * Returns a page of the lender's web site as HTML. `path` is its own path, such as "/website/en/loans", and
 * `translationPath` that of the page in the other language.
 */
export function renderPage(page: Page, language: Language, path: string, translationPath: string) {
  // Serves both the browser's title and the heading, so the two can't differ.
  const title = page.title[language]
  const texts = language === 'en' ? en : tc
  // The doctype has to come first, or browsers fall back to their quirks mode. "tc" is no language
  // tag, hence "zh-Hant-HK" for browsers and screen readers. The empty `data:,` icon keeps the
  // browser from requesting a favicon. The link in the header is labelled in the language that it
  // leads to, for readers who don't know the current one.
  return `<!doctype html>
<html lang="${translate(language, 'en', 'zh-Hant-HK')}">
<head>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${title} · Orvane Finance</title>
  <link rel="icon" href="data:,">
  <style>${STYLE}</style>
</head>
<body>
  <header>${renderShape('plane')}<b>Orvane Finance</b><a href="${translationPath}">${translate(language, '中文', 'English')}</a></header>
  <main>
    <section class="hero">${renderShape(page.shape)}<h1>${title}</h1><p>${page.lead[language]}</p></section>
    ${page.main(language, path)}
  </main>
  <footer>${texts.INFORMATION_MONEY_LENDER}<br>${texts.INFORMATION_DISCLAIMER}</footer>
</body>
</html>`
}
