/**
 * Provides the list of branches, ready in English and Chinese. `PLACES` holds the facts of each
 * branch once, with both translations side by side, and `listBranches` turns them into records for
 * one language. `BRANCHES` runs it for both languages while the module loads, so it has to stay
 * below `PLACES` and `listBranches`. Both lists have the same order and the same telephone
 * numbers, because these depend only on the position in `PLACES`.
 */
type Place = {
  /**
   * Becomes `branchCode`. In `PLACES` the first digit goes with the district: 1 for `hk`, 2 for
   * `kln`, 3 for `nt`.
   */
  code: string
  district: 'hk' | 'kln' | 'nt'
  lat: number
  lng: number
  /**
   * The labels exist only for the compiler. `listBranches` reads index 0 as the name and index 1
   * as the address, and swapped strings would still compile.
   */
  en: [name: string, address: string]
  tc: [name: string, address: string]
}

/** Twelve invented branches. `listBranches` gives them telephone numbers that don't exist. */
const PLACES: Place[] = [
  {
    code: '101',
    district: 'hk',
    lat: 22.2819,
    lng: 114.1581,
    en: ['Central', 'Shop 3, G/F, Lantern Court, 18 Harbour Lane, Central'],
    tc: ['中環', '中環海港里18號明燈閣地下3號舖'],
  },
  {
    code: '102',
    district: 'hk',
    lat: 22.2783,
    lng: 114.1827,
    en: ['Causeway Bay', '2/F, Plum Blossom Tower, 60 Causeway Street, Causeway Bay'],
    tc: ['銅鑼灣', '銅鑼灣堤道街60號梅花大廈2樓'],
  },
  {
    code: '103',
    district: 'hk',
    lat: 22.291,
    lng: 114.2005,
    en: ['North Point', 'Shop 12, G/F, Tidewater House, 221 Ferry Road, North Point'],
    tc: ['北角', '北角渡輪道221號潮汐樓地下12號舖'],
  },
  {
    code: '104',
    district: 'hk',
    lat: 22.2476,
    lng: 114.1527,
    en: ['Aberdeen', 'Shop 5, 1/F, Sampan Plaza, 8 Old Harbour Road, Aberdeen'],
    tc: ['香港仔', '香港仔舊海旁道8號舢舨廣場1樓5號舖'],
  },
  {
    code: '201',
    district: 'kln',
    lat: 22.2972,
    lng: 114.1722,
    en: ['Tsim Sha Tsui', '5/F, Clock House, 31 Pier Street, Tsim Sha Tsui'],
    tc: ['尖沙咀', '尖沙咀碼頭街31號鐘樓大廈5樓'],
  },
  {
    code: '202',
    district: 'kln',
    lat: 22.3193,
    lng: 114.1694,
    en: ['Mong Kok', 'Shop 8, G/F, Market Centre, 700 Canton Lane, Mong Kok'],
    tc: ['旺角', '旺角廣東里700號墟市中心地下8號舖'],
  },
  {
    code: '203',
    district: 'kln',
    lat: 22.312,
    lng: 114.225,
    en: ['Kwun Tong', 'Shop 21, G/F, Workshop Arcade, 45 Hoi Fai Street, Kwun Tong'],
    tc: ['觀塘', '觀塘海輝街45號工坊商場地下21號舖'],
  },
  {
    code: '204',
    district: 'kln',
    lat: 22.3417,
    lng: 114.1945,
    en: ['Wong Tai Sin', 'Shop 6, 2/F, Incense Garden Mall, 103 Temple Road, Wong Tai Sin'],
    tc: ['黃大仙', '黃大仙廟宇道103號香苑商場2樓6號舖'],
  },
  {
    code: '301',
    district: 'nt',
    lat: 22.3707,
    lng: 114.1131,
    en: ['Tsuen Wan', 'Shop 15, G/F, Spring Bay Centre, 88 Mill Street, Tsuen Wan'],
    tc: ['荃灣', '荃灣紗廠街88號泉灣中心地下15號舖'],
  },
  {
    code: '302',
    district: 'nt',
    lat: 22.3813,
    lng: 114.188,
    en: ['Sha Tin', 'Shop 33, 3/F, Riverside Square, 2 Bridge Road, Sha Tin'],
    tc: ['沙田', '沙田橋道2號河畔廣場3樓33號舖'],
  },
  {
    code: '303',
    district: 'nt',
    lat: 22.3916,
    lng: 113.977,
    en: ['Tuen Mun', 'Shop 9, G/F, Willow Court, 17 Lake Road, Tuen Mun'],
    tc: ['屯門', '屯門湖景道17號柳苑地下9號舖'],
  },
  {
    code: '304',
    district: 'nt',
    lat: 22.4445,
    lng: 114.0222,
    en: ['Yuen Long', 'Shop 2, G/F, Orchard House, 140 Main Road, Yuen Long'],
    tc: ['元朗', '元朗大馬路140號果園樓地下2號舖'],
  },
]

/**
 * `place` is what remains of the entry, `en` and `tc`, so the language can serve directly as its
 * key.
 */
const listBranches = (language: 'en' | 'tc') =>
  PLACES.map(({ code, district, lat, lng, ...place }, i) => {
    // Phones get the odd numbers and faxes the even ones: the first branch has 0000 0001 and 0000
    // 0002, the twelfth 0000 0023 and 0000 0024. Inserting a branch shifts the numbers of those
    // after it.
    const phone = `0000 ${String(2 * i + 1).padStart(4, '0')}`
    const fax = `0000 ${String(2 * i + 2).padStart(4, '0')}`
    // `branchDetail` is HTML. Its opening hours also appear in the document
    // `NOTICES_TO_CUSTOMER@PDF`, so change both together.
    return {
      branchCode: code,
      name: place[language][0],
      address: place[language][1],
      district,
      coordinate: { lat, lng },
      branchDetail:
        language === 'en'
          ? `Phone: ${phone}<br/>Fax: ${fax}<br/>Mon - Fri: 9:00am - 7:00pm<br/>Sat: 9:00am - 1:00pm`
          : `電話: ${phone}<br/>傳真: ${fax}<br/>星期一至五: 9:00am - 7:00pm<br/>星期六: 9:00am - 1:00pm`,
    }
  })

export const BRANCHES = { en: listBranches('en'), tc: listBranches('tc') }
