export const CUSTOMER_TYPE = { NEW: 'new', EXISTING: 'exist' } as const

/** The type of an unfinished application. One of type `AP` can be continued only after a login to the account. */
export const APPLICATION_TYPE = { AI: 'AI', AP: 'AP' } as const

/** The details that an existing customer may update: maps name to id, and id to name. */
export const EXISTING_CUSTOMER_INFO_MAPPER = {
  MARITAL: 0,
  RESIDENTIAL: 1,
  EMPLOYMENT: 2,
  0: 'MARITAL',
  1: 'RESIDENTIAL',
  2: 'EMPLOYMENT',
} as const
