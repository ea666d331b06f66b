import { placeShape } from '../drawing/shapes'

type Translations = { en: string; tc: string }
export type Gift = {
  name: Translations
  description?: Translations
  disclaimer?: Translations
  /** Terms with the same `type` in `cardTerms.ts` apply to this gift. */
  type?: string
  /** The promotion code that is needed for this gift. */
  code?: string
  ground: string
  drawing: string
}

/** The gifts that applicants for a credit card can choose, by id. */
export const GIFTS: Record<string, Gift> = {
  '101': {
    name: { en: 'HK$300 cash rebate', tc: 'HK$300現金回贈' },
    description: {
      en: 'Credited to your card within 60 days of your first purchase.',
      tc: '於首次簽賬後60日內存入你的信用卡。',
    },
    disclaimer: {
      en: 'A first purchase of HK$1,000 or more is required.',
      tc: '首次簽賬須滿HK$1,000。',
    },
    type: 'CASH_REBATE',
    ground: '#FFEDED',
    drawing: `${placeShape('coin', 74, 44, 60)}${placeShape('coin', 122, 32, 72)}${placeShape('coin', 178, 52, 52)}`,
  },
  '102': {
    name: { en: 'Two tickets for a harbour cruise', tc: '維港遊船票兩張' },
    description: { en: 'We send the tickets to your e-mail address.', tc: '船票將發送到你的電郵地址。' },
    type: 'HARBOUR_CRUISE',
    ground: '#E0F7FF',
    drawing: placeShape('town', 22, 28, 256),
  },
  '103': {
    name: { en: '10,000 bonus points', tc: '10,000獎賞積分' },
    ground: '#F5F5F5',
    drawing: placeShape('calendar', 101, 28, 98),
  },
  '201': {
    name: { en: 'HK$500 cash rebate', tc: 'HK$500現金回贈' },
    description: { en: 'For friends who know our code.', tc: '專為持有優惠碼的客戶而設。' },
    disclaimer: {
      en: 'A first purchase of HK$1,000 or more is required.',
      tc: '首次簽賬須滿HK$1,000。',
    },
    type: 'CASH_REBATE',
    code: 'CARD500',
    ground: '#FFEDED',
    drawing: `${placeShape('plane', 56, 24, 150)}${placeShape('coin', 196, 74, 60)}`,
  },
}

/** Returns the picture of a welcome gift as SVG text, 300 x 150. */
export const drawGift = ({ ground, drawing }: Gift) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 150"><rect width="300" height="150" rx="12" fill="${ground}"/>${drawing}</svg>`
