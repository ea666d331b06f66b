export const CUSTOMER_TYPE = { NEW: 'new', EXISTING: 'exist' } as const

/** What kind of reference an application has that can be resumed. */
export const APPLICATION_TYPE = { AI: 'AI', AP: 'AP' } as const

/** The parts that an existing customer may update, both ways. */
export const EXISTING_CUSTOMER_INFO_MAPPER = {
  MARITAL: 0,
  RESIDENTIAL: 1,
  EMPLOYMENT: 2,
  0: 'MARITAL',
  1: 'RESIDENTIAL',
  2: 'EMPLOYMENT',
} as const
