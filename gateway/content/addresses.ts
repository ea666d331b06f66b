/*
 * Invents addresses and searches them. `generatePlaces` combines the short lists of names with the
 * districts, `toRecord` writes each place in English and Chinese, and `buildIndex` adds the words
 * that `findAddresses` compares with the typed text. The index is built at the first search and
 * then kept, so later changes to its sources have no effect until a restart.
 */
import { DISTRICTS } from './districts'

type Name = readonly [en: string, tc: string]

/**
 * The list has 31 names. As 31 is prime, steps of 3, 5 or 9 through it reach every name before one
 * repeats. Adding or removing a name changes many of the generated addresses.
 */
const NAMES: Name[] = [
  ['Lantern', '明燈'],
  ['Willow', '垂柳'],
  ['Plum Blossom', '梅花'],
  ['Silver Kite', '銀鳶'],
  ['Tidewater', '潮汐'],
  ['Orchid', '蘭花'],
  ['Red Pavilion', '紅亭'],
  ['Nine Bays', '九灣'],
  ['Granite', '磐石'],
  ['Sampan', '舢舨'],
  ['Cedar', '雪松'],
  ['Jasmine', '茉莉'],
  ['Morning Mist', '晨霧'],
  ['Golden Carp', '金鯉'],
  ['Bamboo Grove', '竹林'],
  ['White Crane', '白鶴'],
  ['Moonrise', '月升'],
  ['Coral', '珊瑚'],
  ['Swallow', '飛燕'],
  ['Lychee', '荔枝'],
  ['Banyan', '榕樹'],
  ['Pine Ridge', '松嶺'],
  ['Lotus Pond', '蓮池'],
  ['Amber', '琥珀'],
  ['Ferryman', '船家'],
  ['Stone Bridge', '石橋'],
  ['Tea Hill', '茶山'],
  ['Quiet Harbour', '靜港'],
  ['Starling', '椋鳥'],
  ['Maple', '紅楓'],
  ['Sandbar', '沙洲'],
]
const ESTATES: Name[] = [
  ['Garden', '花園'],
  ['Estate', '邨'],
  ['Court', '苑'],
  ['Terrace', '臺'],
  ['Villas', '別墅'],
]
const BUILDINGS: Name[] = [
  ['House', '樓'],
  ['Mansion', '大廈'],
  ['Building', '大樓'],
  ['Tower', '中心'],
]
const STREETS: Name[] = [
  ['Road', '道'],
  ['Street', '街'],
  ['Lane', '里'],
  ['Avenue', '大道'],
]
const REGIONS: Record<string, Name> = { HK: ['HK', '香港'], KL: ['KLN', '九龍'], NT: ['NT', '新界'] }

/**
 * Returns a name of the list, which starts again after its end. Nothing is random, so each start generates the same
 * addresses.
 */
const pickName = (names: Name[], i: number): Name => names[i % names.length] ?? ['', '']
/**
 * English names are joined with a space and in capitals, Chinese ones directly: Willow and Court
 * give "WILLOW COURT" and "垂柳苑".
 */
const joinNames = (a: Name, b: Name): Name => [`${a[0]} ${b[0]}`.toUpperCase(), a[1] + b[1]]

/**
 * Has either an estate with a block and perhaps a phase, or a building with perhaps a range of
 * street numbers. `region` is a key of `REGIONS`.
 */
type Place = {
  region: string
  district: Name
  street: Name
  from: number
  to?: number
  building?: Name
  estate?: Name
  phase?: number
  block?: number
}

function* generatePlaces(): Generator<Place> {
  for (const [d, { areaCode, districtDescriptionEng, districtDescriptionChi }] of DISTRICTS.entries()) {
    const town = {
      region: areaCode,
      district: [`${districtDescriptionEng.toUpperCase()} DISTRICT`, districtDescriptionChi] as const,
    }
    for (let e = 0; e < 7; e++) {
      // In the first district (`d` = 0), `e` = 1 takes name 5 and ending 1, "ORCHID ESTATE". Its
      // street is 11 names further on, "MOONRISE STREET".
      const estate = joinNames(pickName(NAMES, 7 * d + 5 * e), pickName(ESTATES, d + e))
      const street = joinNames(pickName(NAMES, 7 * d + 5 * e + 11), pickName(STREETS, e))
      // Gives 3 to 8 blocks. Where `e` is 2 or 5 the estate has phases: blocks 1 to 4 belong to
      // phase 1 and the rest to phase 2. With `d` = 0 and `e` = 2 there are 7 blocks, so phase 2
      // has three.
      for (let block = 1; block <= 3 + ((d + 2 * e) % 6); block++) {
        yield {
          ...town,
          estate,
          street,
          from: 8 + 10 * e,
          block,
          phase: e % 3 === 2 ? 1 + (block > 4 ? 1 : 0) : undefined,
        }
      }
    }
    for (let s = 0; s < 11; s++) {
      const street = joinNames(pickName(NAMES, 5 * d + 3 * s), pickName(STREETS, d + s))
      for (let n = 0; n < 13; n++) {
        // Streets with an even `s` get odd numbers from 1 to 25, the others even numbers from 2 to
        // 26. Every fifth building has a range: `s` = 0 and `n` = 4 give 9 to 13.
        const from = 2 * n + 1 + (s % 2)
        const building = joinNames(pickName(NAMES, d + 4 * s + 9 * n), pickName(BUILDINGS, s + n))
        yield { ...town, street, from, to: n % 5 === 4 ? from + 4 : undefined, building }
      }
    }
  }
}

/** Returns an address in the format of the government's lookup service. */
const toRecord = ({ region, district, street, from, to, building, estate, phase, block }: Place) => {
  const [regionEn, regionTc] = REGIONS[region] ?? ['', '']
  // Spreading undefined adds no field, so a part that the place lacks is left out entirely.
  // `listTexts` depends on this: it would turn a field set to undefined into the word "undefined".
  const numbers = { BuildingNoFrom: String(from), ...(to && { BuildingNoTo: String(to) }) }
  return {
    EngPremisesAddress: {
      ...(building && { BuildingName: building[0] }),
      ...(block && {
        EngBlock: { BlockDescriptor: 'BLOCK', BlockNo: String(block), BlockDescriptorPrecedenceIndicator: 'Y' },
      }),
      ...(estate && {
        EngEstate: { EstateName: estate[0], ...(phase && { EngPhase: { PhaseName: `PHASE ${phase}` } }) },
      }),
      EngStreet: { StreetName: street[0], ...numbers },
      EngDistrict: { DcDistrict: district[0] },
      Region: regionEn,
    },
    ChiPremisesAddress: {
      ...(building && { BuildingName: building[1] }),
      ...(block && {
        ChiBlock: { BlockDescriptor: '座', BlockNo: String(block), BlockDescriptorPrecedenceIndicator: 'N' },
      }),
      ...(estate && {
        ChiEstate: { EstateName: estate[1], ...(phase && { EngPhase: { PhaseName: `第${phase}期` } }) },
      }),
      ChiStreet: { StreetName: street[1], ...numbers },
      ChiDistrict: { DcDistrict: district[1] },
      Region: regionTc,
    },
  }
}

/**
 * Collects the values at all depths, in the order of the fields. The object must not contain null,
 * which also has the type "object" and would make `Object.values` throw.
 */
const listTexts = (value: object): string[] =>
  Object.values(value).flatMap(part => (typeof part === 'object' ? listTexts(part) : [String(part)]))

const buildIndex = () =>
  Array.from(generatePlaces(), place => {
    const address = toRecord(place)
    // English is split into single words, because a typed word must match the beginning of one.
    // Chinese is joined without spaces, so typed text can run from one field into the next.
    return {
      address,
      words: listTexts(address.EngPremisesAddress).join(' ').toLowerCase().split(/\s+/),
      chinese: listTexts(address.ChiPremisesAddress).join(''),
    }
  })

let index: ReturnType<typeof buildIndex> | undefined

/**
 * Returns at most `limit` invented addresses that match the typed text, each with its `score`, the best first. The
 * score is the share of the typed characters that match, from 0.5 to 1. A typed word matches the beginning of an
 * English word, or any part of the Chinese address.
 */
export function findAddresses(text: string, limit: number) {
  index ??= buildIndex()
  const wanted = text
    .toLowerCase()
    .split(/[\s,，]+/)
    .filter(Boolean)
  return index
    .map(({ address, words, chinese }) => {
      // Each typed word counts by its length, in any order. For "willow xyz", an address that has
      // only "willow" scores 6 / 9, about 0.67, and is kept. Empty text gives 0 / 0, which is NaN
      // and fails the comparison below, so nothing is returned. Addresses with equal scores stay
      // in the order in which they were generated, because the sort is stable.
      const found = wanted.filter(part => words.some(word => word.startsWith(part)) || chinese.includes(part))
      return { address, score: found.join('').length / wanted.join('').length }
    })
    .filter(({ score }) => score >= 0.5)
    .sort((a, b) => b.score - a.score)
    .slice(0, limit)
}
