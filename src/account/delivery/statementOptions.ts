/** How a customer is notified of new statements. */
export const StatementOption = { SMS: 'sms', EMAIL: 'email', BOTH: 'both' } as const
export type StatementOption = (typeof StatementOption)[keyof typeof StatementOption]

/** The spellings of each option. The gateway sends letters, but receives words. */
const WRITTEN: Record<StatementOption, readonly string[]> = {
  sms: ['S', 'sms', 'SMS'],
  email: ['E', 'email', 'EMAIL'],
  both: ['B', 'both', 'BOTH'],
}

/** Returns the option for the gateway's spelling of it, or nothing if it is unknown. */
export const readStatementOption = (eStatement = '') =>
  Object.values(StatementOption).find(option => WRITTEN[option].includes(eStatement))
