const field = (id: string, content: string) => id + String(content.length).padStart(2, '0') + content

/**
 * Returns the text for a QR code with which banking apps pay the lender by FPS, Hong Kong's instant transfers.
 * `billNumber` tells the lender what is paid. `amount` is in HK$.
 */
export function getFpsQrText(billNumber: string, amount: number) {
  const fields = [
    field('00', '01'),
    // The code is for one payment only.
    field('01', '12'),
    field('26', field('00', 'hk.com.hkicl') + field('02', '0000001')),
    field('52', '0000'),
    // Hong Kong dollars
    field('53', '344'),
    field('54', String(amount)),
    field('58', 'HK'),
    field('59', 'ORVANE FINANCE'),
    field('60', 'HK'),
    field('62', field('01', billNumber)),
  ]
  const text = `${fields.join('')}6304`
  return text + getChecksum(text).toString(16).toUpperCase().padStart(4, '0')
}

/** CRC-16 with the polynomial 0x1021. */
const getChecksum = (text: string) =>
  [...Buffer.from(text)].reduce((sum, byte) => {
    let next = sum ^ (byte << 8)
    for (let bit = 0; bit < 8; bit++) next = (next & 0x8000 ? (next << 1) ^ 0x1021 : next << 1) & 0xffff
    return next
  }, 0xffff)
