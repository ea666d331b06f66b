/** Invented banks: code, English and Chinese name, and the letters of the SWIFT code. */
const BANKS = [
  ['901', 'Lantern Bank', '明燈銀行', 'LNTN'],
  ['902', 'Harbour & Peak Bank', '港峯銀行', 'HPBK'],
  ['903', 'Bank of Nine Bays', '九灣銀行', 'NINE'],
  ['904', 'Junk Sail Bank', '帆船銀行', 'JNKS'],
  ['905', 'Eastern Ferry Bank', '東渡銀行', 'EFRY'],
  ['906', 'Plum Blossom Savings Bank', '梅花儲蓄銀行', 'PLUM'],
  ['907', 'Silver Kite Bank', '銀鳶銀行', 'KITE'],
  ['908', 'Granite Trust Bank', '磐石信託銀行', 'GRNT'],
  ['909', 'Orchid Commercial Bank', '蘭花商業銀行', 'ORCD'],
  ['910', 'Southern Star Bank', '南星銀行', 'SSTR'],
  ['911', 'Tidewater Bank', '潮汐銀行', 'TIDE'],
  ['912', 'Pocket Bank', '口袋銀行', 'PCKT'],
  ['913', 'Cloud Nine Digital Bank', '九雲數碼銀行', 'CLDN'],
  ['914', 'Red Pavilion Bank', '紅亭銀行', 'REDP'],
] as const

/** Returns all banks, which are invented. `bankName` is in this language. */
export const listBanks = (language: 'en' | 'tc') =>
  BANKS.map(([bankCode, en, tc, letters]) => ({
    bankCode,
    bankName: language === 'en' ? en : tc,
    bankDesc: en,
    swiftCode: `${letters}HKHH`,
  }))
