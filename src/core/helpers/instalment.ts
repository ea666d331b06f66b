/** Of a loan that is paid back in equal parts, in whole dollars. The rate is in per cent per instalment. */
export function monthlyInstalment(amount: number, months: number, rate: number) {
  const part = rate / 100
  return Math.round(part ? (amount * part) / (1 - (1 + part) ** -months) : amount / months)
}
