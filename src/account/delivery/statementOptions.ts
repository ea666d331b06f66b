/** How a customer is notified of new statements. */
export const StatementOption = { SMS: 'sms', EMAIL: 'email', BOTH: 'both' } as const
export type StatementOption = (typeof StatementOption)[keyof typeof StatementOption]

/** All spellings of each option. The gateway sends "S", "E" or "B", but gets "sms", "email" or "both". */
const SPELLINGS: Record<StatementOption, readonly string[]> = {
  sms: ['S', 'sms', 'SMS'],
  email: ['E', 'email', 'EMAIL'],
  both: ['B', 'both', 'BOTH'],
}

/**
 * Returns the statement option for a text from the gateway, such as `email` for "E", "email" or "EMAIL". Returns
 * undefined for other spellings, such as "Email".
 */
export const parseStatementOption = (eStatement = '') =>
  Object.values(StatementOption).find(option => SPELLINGS[option].includes(eStatement))
