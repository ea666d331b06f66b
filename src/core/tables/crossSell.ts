/** How the lender names what may be had beside a loan. */
export const bundleProductCode = { REVOLVING_LOAN: '08', CREDIT_CARD: '88' } as const

export const cardTypes = { WORLD_CARD: 'WORLD_CARD', PLATINUM_CARD: 'PLATINUM_CARD' } as const

/** How the card reaches its owner. */
export const cardCollectionMethod = { MAIL: 'MAIL', BRANCH: 'BRANCH' } as const

/** The languages of gifts and of the card's terms. */
export const languageMapper = { tc: 'ZH-HK', en: 'EN' } as const
