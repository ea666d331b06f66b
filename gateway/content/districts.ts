/**
 * Lists the districts of Hong Kong, grouped by area so that each area code is written once, and
 * flattens them into one record per district.
 */
const AREAS = {
  HK: [
    ['CW', 'Central and Western', '中西區'],
    ['WCH', 'Wan Chai', '灣仔區'],
    ['EST', 'Eastern', '東區'],
    ['STH', 'Southern', '南區'],
  ],
  KL: [
    ['YTM', 'Yau Tsim Mong', '油尖旺區'],
    ['SSP', 'Sham Shui Po', '深水埗區'],
    ['KLC', 'Kowloon City', '九龍城區'],
    ['WTS', 'Wong Tai Sin', '黃大仙區'],
    ['KT', 'Kwun Tong', '觀塘區'],
  ],
  NT: [
    ['KTS', 'Kwai Tsing', '葵青區'],
    ['TW', 'Tsuen Wan', '荃灣區'],
    ['TM', 'Tuen Mun', '屯門區'],
    ['YL', 'Yuen Long', '元朗區'],
    ['NTH', 'North', '北區'],
    ['TP', 'Tai Po', '大埔區'],
    ['ST', 'Sha Tin', '沙田區'],
    ['SK', 'Sai Kung', '西貢區'],
    ['ISL', 'Islands', '離島區'],
  ],
} as const

/**
 * Gives 4 + 5 + 9 = 18 records in the order written above. The first has `areaCode` "HK" and
 * `districtCode` "CW".
 */
export const DISTRICTS = Object.entries(AREAS).flatMap(([areaCode, districts]) =>
  districts.map(([districtCode, districtDescriptionEng, districtDescriptionChi]) => ({
    areaCode,
    districtCode,
    districtDescriptionEng,
    districtDescriptionChi,
  })),
)
