/** How customers learn that a statement is there. */
export const StatementOption = { SMS: 'sms', EMAIL: 'email', BOTH: 'both' } as const
export type StatementOption = (typeof StatementOption)[keyof typeof StatementOption]

/** The gateway has letters for what the app sends as words. */
const WRITTEN: Record<StatementOption, readonly string[]> = {
  sms: ['S', 'sms', 'SMS'],
  email: ['E', 'email', 'EMAIL'],
  both: ['B', 'both', 'BOTH'],
}

export const readStatementOption = (eStatement = '') =>
  Object.values(StatementOption).find(option => WRITTEN[option].includes(eStatement))
