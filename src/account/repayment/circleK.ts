const PREFIX = '999988500'

/** Whole dollars; the till wants cents too. */
export const transferAmount = (amount: number) => `${String(Math.floor(amount)).padStart(6, '0')}00`

/** What the till at Circle K reads. */
export function generateCircleKBarCodeContent(loanAccountNo: string, loanNo: number, amount: number) {
  const payload = `${PREFIX}${loanAccountNo}${String(loanNo).padStart(2, '0')}${transferAmount(amount)}`
  return payload + checkDigit(payload)
}

/** Not quite Luhn's: the last digit counts once, the one before it twice. */
function checkDigit(payload: string) {
  const total = [...payload].reverse().reduce((sum, digit, place) => {
    const product = Number(digit) * (place % 2 ? 2 : 1)
    return sum + (product > 9 ? product - 9 : product)
  }, 0)
  return (10 - (total % 10)) % 10
}
