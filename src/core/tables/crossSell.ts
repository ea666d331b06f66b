/** The lender's codes of the products that it offers beside a loan. */
export const bundleProductCode = { REVOLVING_LOAN: '08', CREDIT_CARD: '88' } as const

export const cardTypes = { WORLD_CARD: 'WORLD_CARD', PLATINUM_CARD: 'PLATINUM_CARD' } as const

export const cardCollectionMethod = { MAIL: 'MAIL', BRANCH: 'BRANCH' } as const

/** The lender's language codes for gifts and for the card's terms. */
export const languageMapper = { tc: 'ZH-HK', en: 'EN' } as const
