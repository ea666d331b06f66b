const PREFIX = '999988500'

/**
 * Returns the amount as the till reads it: whole dollars with at least six digits, then two zeros. Cents are cut off.
 */
export const transferAmount = (amount: number) => `${String(Math.floor(amount)).padStart(6, '0')}00`

/**
 * Returns the digits of the barcode for a cash repayment at Circle K. `loanNo` is the number of the sub-account, or 0.
 * `amount` is in Hong Kong dollars. Cents are cut off.
 */
export function generateCircleKBarCodeContent(loanAccountNo: string, loanNo: number, amount: number) {
  const payload = `${PREFIX}${loanAccountNo}${String(loanNo).padStart(2, '0')}${transferAmount(amount)}`
  return payload + checkDigit(payload)
}

/** Returns the check digit. Unlike in Luhn's algorithm, the last digit counts once and the one before it twice. */
function checkDigit(payload: string) {
  const total = [...payload].reverse().reduce((sum, digit, place) => {
    const product = Number(digit) * (place % 2 ? 2 : 1)
    return sum + (product > 9 ? product - 9 : product)
  }, 0)
  return (10 - (total % 10)) % 10
}
