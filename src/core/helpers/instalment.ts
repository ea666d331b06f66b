/** Returns the monthly instalment of a loan, in whole dollars. `rate` is the interest rate per month, in percent. */
export function calculateMonthlyInstalment(amount: number, months: number, rate: number) {
  const part = rate / 100
  return Math.round(part ? (amount * part) / (1 - (1 + part) ** -months) : amount / months)
}
