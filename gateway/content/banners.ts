/*
 * Holds the promotional banners as plain data: colours, a short title and text in two languages,
 * and an SVG fragment for the picture. Each `drawing` is put together once, when the module loads,
 * by joining strings from `halo` and `placeShape` with some handwritten SVG. `getBannerText` takes
 * the `en` or the `tc` part of a banner and flattens it to one line, such as "Good friends share
 * rewards: HK$300 for your friend".
 */
import { placeShape } from '../drawing/shapes'

export type Banner = {
  /** Colour of the background. */
  ground: string
  /** Colour of the title. */
  ink: string
  /** Each line of the title must fit into the left half. The right half is for `drawing`. */
  en: { title: string[]; text: string }
  /**
   * Has the same shape as `en`, so `getBannerText`, whose parameter is typed `Banner['en']`,
   * accepts it too. A required field added to `en` alone would make the compiler reject this part
   * there.
   */
  tc: { title: string[]; text: string }
  /** SVG elements, in a picture of 640 x 320. */
  drawing: string
  /** A path of the lender's web site, without the language. Empty if the banner has no link. */
  link: string
}

/**
 * Two white circles around the same centre. Where they overlap, the opacity adds up to 1 - 0.6 x
 * 0.45 = 0.73, so the middle is brighter than the rim. With a radius of 150, `x` must be at least
 * 470 to stay out of the title's half, which ends at 320.
 */
const halo = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="150" fill="#fff" opacity=".4"/><circle cx="${x}" cy="${y}" r="108" fill="#fff" opacity=".55"/>`

/**
 * SVG paints elements in the order of the string, so the shapes follow the halo that they stand
 * on. `HOME_BANNER_3` cuts its sky and town to a circle of radius 132, and its last coin stays
 * outside that group so that the circle doesn't cut it. The clip path's id, `view`, must stay
 * unique if several drawings end up in one document.
 */
export const BANNERS: Record<string, Banner> = {
  HOME_BANNER_1: {
    ground: '#D0F3FF',
    ink: '#BF0000',
    en: { title: ['Apply online,', 'paid today'], text: 'From form to FPS in one sitting' },
    tc: { title: ['網上申請', '即日到手'], text: '由填表到轉數快，一氣呵成' },
    drawing: `${halo(500, 176)}${placeShape('cloud', 350, 36, 92)}${placeShape('cloud', 548, 70, 110, 0.85)}${placeShape('arm', 402, 44, 190)}`,
    link: '/loans/welcome-offer',
  },
  HOME_BANNER_2: {
    ground: '#FFEDED',
    ink: '#BF0000',
    en: { title: ['Good friends', 'share rewards'], text: 'HK$300 for your friend' },
    tc: { title: ['好友同行', '齊享獎賞'], text: '朋友可享HK$300獎賞' },
    drawing: `${halo(490, 190)}${placeShape('coin', 352, 40, 56)}${placeShape('coin', 560, 26, 44)}${placeShape('friends', 370, 134, 248)}`,
    link: '/mgm',
  },
  HOME_BANNER_3: {
    ground: '#E0F7FF',
    ink: '#3C3C3C',
    en: { title: ['Money ready', 'when you are'], text: 'Zolva: draw, repay, draw again' },
    tc: { title: ['備用現金', '隨時動用'], text: 'Zolva：提取、還款、再提取' },
    drawing:
      `<clipPath id="view"><circle cx="500" cy="164" r="132"/></clipPath>${halo(500, 164)}` +
      `<g clip-path="url(#view)"><path d="M360 20h280v290H360z" fill="#D0F3FF"/>${placeShape('cloud', 396, 62, 84)}${placeShape('town', 340, 118, 380)}</g>` +
      placeShape('coin', 556, 22, 64),
    link: '/loans',
  },
  HOME_BANNER_4: {
    ground: '#F5F5F5',
    ink: '#3C3C3C',
    en: { title: ['We never call', 'for a fee'], text: 'Hang up, then ask our hotline' },
    tc: { title: ['慎防假冒來電', '切勿預付費用'], text: '如有懷疑，請即致電熱線' },
    drawing: `<circle cx="500" cy="160" r="120" fill="#E0F7FF"/>${placeShape('shield', 424, 70, 152)}`,
    link: '',
  },
  HOME_BANNER_5: {
    ground: '#FFEDED',
    ink: '#BF0000',
    en: { title: ['Lower rates,', 'longer terms'], text: 'Bring your loans together' },
    tc: { title: ['減低利息', '延長還款期'], text: '整合貸款，一筆過處理' },
    drawing: `${halo(500, 160)}${placeShape('plane', 386, 70, 210)}<path d="M330 250c50 34 130 34 190-6" fill="none" stroke="#FFB9B9" stroke-width="6" stroke-dasharray="2 16" stroke-linecap="round"/>`,
    link: '/loans',
  },
  REPAYMENT_BANNER_1: {
    ground: '#E0F7FF',
    ink: '#3C3C3C',
    en: { title: ['Repay by FPS', 'in seconds'], text: 'Scan the code with any bank' },
    tc: { title: ['轉數快還款', '一掃即成'], text: '任何銀行應用程式都適用' },
    drawing: `${halo(500, 160)}${placeShape('coin', 404, 50, 64)}${placeShape('coin', 560, 196, 52)}${placeShape('plane', 408, 92, 180)}`,
    link: '/loans',
  },
  REPAYMENT_BANNER_2: {
    ground: '#D0F3FF',
    ink: '#BF0000',
    en: { title: ['Never miss', 'a due date'], text: 'Set up AutoPay in the app' },
    tc: { title: ['自動轉賬', '準時還款'], text: '在應用程式內即可設定' },
    drawing: `${halo(500, 164)}${placeShape('calendar', 418, 76, 166)}`,
    link: '',
  },
}

/** Returns a banner's text for screen readers. */
export const getBannerText = ({ title, text }: Banner['en']) => `${title.join(' ')}: ${text}`
