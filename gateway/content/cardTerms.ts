/*
 * Holds the legal papers that go with the credit card, each with a title and an HTML body in
 * English and Chinese. Two papers concern the card itself; the others belong to welcome gifts and
 * are linked to `GIFTS` through an equal `type`. The longer bodies are strings joined from
 * `numberedList` and `section` when the module loads, so whoever reads `CARD_TERMS` gets finished
 * HTML.
 */
import { numberedList, section } from './texts/html'

/**
 * `html` is a fragment of markup, not plain text. It doesn't repeat `title`, so a page needs both.
 */
type Paper = { title: string; html: string }
type CardTerm = {
  /**
   * Not unique: the key facts have 1, the agreement 2, and both gift papers 3. Only `type` tells
   * those two apart. A gift such as "103" has no `type` either, so a bare comparison of the two
   * fields would match it with the card's own papers.
   */
  order: number
  /** The `type` of the gift that these terms are for. Missing for the terms of the credit card itself. */
  type?: string
  /** The document is a PNG picture, which `art/leaflets.ts` draws. Default: a PDF. */
  isPicture?: true
  /**
   * The figures are typed into the text. The minimum purchase of HK$1,000 in the rebate terms also
   * stands in the disclaimers of the gifts "101" and "201", which share these terms, so a change
   * has to reach all of them, in both languages.
   */
  en: Paper
  tc: Paper
}

/** The terms of the credit card and of its gifts, by id. */
export const CARD_TERMS: Record<string, CardTerm> = {
  'key-facts': {
    order: 1,
    isPicture: true,
    en: {
      title: 'Key Facts Statement',
      html: '<table><tr><td>Annual fee</td><td>HK$800, waived in the first year</td></tr><tr><td>Interest on purchases</td><td>35.69% a year</td></tr><tr><td>Interest on cash advances</td><td>35.94% a year</td></tr><tr><td>Interest-free period</td><td>Up to 56 days</td></tr><tr><td>Minimum payment</td><td>HK$50 or 1% of the balance</td></tr><tr><td>Late payment</td><td>HK$300</td></tr></table>',
    },
    tc: {
      title: '產品資料概要',
      html: '<table><tr><td>年費</td><td>HK$800，首年豁免</td></tr><tr><td>購物簽賬實際年利率</td><td>35.69%</td></tr><tr><td>現金透支實際年利率</td><td>35.94%</td></tr><tr><td>免息還款期</td><td>長達56日</td></tr><tr><td>最低還款額</td><td>HK$50或結欠的1%</td></tr><tr><td>逾期費用</td><td>HK$300</td></tr></table>',
    },
  },
  agreement: {
    order: 2,
    en: {
      title: 'Cardholder Agreement',
      html:
        '<p>This agreement applies from the day on which you first use the card.</p>' +
        numberedList(
          'Only you may use the card. Keep it and its code apart, and tell nobody the code.',
          'Tell us at once when the card is lost or stolen. Until then you answer for its use, up to HK$500.',
          'We send a statement every month. Pay at least the minimum by the date it names.',
          'You may end this agreement at any time, as soon as the balance is paid.',
        ) +
        section('Changes', 'We tell you of new terms 60 days before they take effect.'),
    },
    tc: {
      title: '持卡人合約',
      html:
        '<p>本合約由你首次使用信用卡當日起生效。</p>' +
        numberedList(
          '信用卡只供你本人使用。請將卡與密碼分開存放，切勿向任何人透露密碼。',
          '如信用卡遺失或被竊，請立即通知我們。在此之前你須為其使用負責，上限為HK$500。',
          '我們每月發出月結單。請於到期日或之前繳付最低還款額。',
          '清還結欠後，你可以隨時終止本合約。',
        ) +
        section('更改', '新條款生效前60日，我們會通知你。'),
    },
  },
  rebate: {
    order: 3,
    type: 'CASH_REBATE',
    en: {
      title: 'Terms of the Cash Rebate',
      html: numberedList(
        'The offer holds for customers who have had no credit card with us in the last 12 months.',
        'Purchases of HK$1,000 or more within 60 days of approval are required. Cash advances do not count.',
        'If you close the card within a year, we take the rebate back.',
      ),
    },
    tc: {
      title: '現金回贈條款',
      html: numberedList(
        '優惠只適用於過去12個月未曾持有我們信用卡的客戶。',
        '批核後60日內簽賬須滿HK$1,000。現金透支不計算在內。',
        '如於一年內取消信用卡，我們將收回回贈。',
      ),
    },
  },
  cruise: {
    order: 3,
    type: 'HARBOUR_CRUISE',
    en: {
      title: 'Terms of the Harbour Cruise',
      html: numberedList(
        'The tickets are valid for six months, on any day but public holidays.',
        'They cannot be exchanged for cash.',
      ),
    },
    tc: {
      title: '維港遊條款',
      html: numberedList('船票有效期為六個月，公眾假期不適用。', '船票不可兌換現金。'),
    },
  },
}
