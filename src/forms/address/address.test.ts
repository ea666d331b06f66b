/*
 * Checks the way of an address from the lookup service into a form, and the helpers that shorten
 * its text. The first group sends requests to the local gateway, whose `lender` object records the
 * calls and can be told to fail. The other tests call pure functions with fixed inputs. Most of
 * them are tables, in which each row pairs an input with its exact result, so a change of a comma
 * or a space fails too.
 */
import { lender } from '@/core/gateway/testing/localGateway'
import { getAddressByText, type EnglishAddress } from './addressLookup'
import { formatAddress } from './formatAddress'
import { getFirstHouseNumber, expandAbbreviations, shortenAddress, shortenBlock } from './shortenAddress'

describe('an address from the lookup service', () => {
  test('is requested with the typed text, and without data about the device', async () => {
    // The text has an ampersand and a Chinese character on purpose. Unless both are encoded, `q`
    // doesn't arrive whole in the query below.
    const [first] = await getAddressByText('Lotus & 蓮')
    expect(formatAddress(first!).formattedAddress.chiFullAddress).toMatch(/蓮/)
    const call = lender.calls.at(-1)
    expect(call?.query).toEqual({ q: 'Lotus & 蓮', n: '10', b: '0', t: '50' })
    expect(call?.headers['accept-language']).toBe('en, zh-Hant')
    expect(Object.keys(call?.headers ?? {})).not.toContain('x-device-id')
  })

  test("isn't found for an unknown text, nor requested for an empty one", async () => {
    expect(await getAddressByText('no such place')).toEqual([])
    // Forgets the request for the unknown text. Otherwise the last check would find that one and
    // fail.
    lender.calls.length = 0
    expect(await getAddressByText('')).toEqual([])
    expect(lender.calls).toEqual([])
  })

  // Covers an error status, an answer that isn't JSON and a lost connection. Each must reject, so
  // that a failure can be told from an empty list, which means that nothing was found.
  test.each([{ status: 500 }, { body: '<html>Bad Gateway</html>' }, { answer: 'hangUp' as const }])(
    'throws if the service answers with %j',
    async fault => {
      lender.switches.push({ path: '/address-lookup/lookup', ...fault })
      await expect(getAddressByText('Lotus')).rejects.toThrow()
    },
  )
})

const block = { BlockDescriptor: 'BLOCK', BlockNo: '1', BlockDescriptorPrecedenceIndicator: 'Y' }
const street = { BuildingNoFrom: '12', BuildingNoTo: '14', StreetName: 'NATHAN ROAD' }

/**
 * Each row has a name, the service's English answer, the full line and the form's fields. The line
 * shows the range "12 - 14", but the field takes only "12". Region "KLN" becomes "KL", "NT" stays,
 * and a missing one gives undefined. A building or block without an estate moves into
 * `estateOrGarden` and leaves `blockOrTower` empty. Without a street, the line still ends with a
 * comma and a space.
 */
const ADDRESSES: [string, EnglishAddress, line: string, fields: object][] = [
  [
    'a block of an estate with a phase',
    {
      EngBlock: block,
      EngEstate: { EstateName: 'CORAL GARDEN', EngPhase: { PhaseName: 'PHASE 2' } },
      EngStreet: street,
      Region: 'KLN',
    },
    'BLOCK 1, CORAL GARDEN PHASE 2, 12 - 14 NATHAN ROAD',
    {
      blockOrTower: 'BLOCK 1',
      estateOrGarden: 'CORAL GARDEN PHASE 2',
      streetOrRoadNo: '12',
      streetOrRoad: 'NATHAN ROAD',
      district: 'KL',
    },
  ],
  [
    'a building of an estate, with its block in brackets',
    { EngBlock: block, BuildingName: 'LOTUS HOUSE (BLOCK 1)', EngEstate: { EstateName: 'CORAL ESTATE' }, Region: 'NT' },
    'LOTUS HOUSE, CORAL ESTATE, ',
    {
      blockOrTower: 'LOTUS HOUSE',
      estateOrGarden: 'CORAL ESTATE',
      streetOrRoadNo: '',
      streetOrRoad: '',
      district: 'NT',
    },
  ],
  [
    'a building alone, in a street without numbers',
    { BuildingName: 'LOTUS TOWER', EngStreet: { StreetName: 'NATHAN ROAD' } },
    'LOTUS TOWER, NATHAN ROAD',
    {
      blockOrTower: '',
      estateOrGarden: 'LOTUS TOWER',
      streetOrRoadNo: '',
      streetOrRoad: 'NATHAN ROAD',
      district: undefined,
    },
  ],
  [
    'a block whose number comes first',
    { EngBlock: { ...block, BlockDescriptorPrecedenceIndicator: 'N' }, EngStreet: null },
    '1 BLOCK, ',
    { blockOrTower: '', estateOrGarden: '1 BLOCK', streetOrRoadNo: '', streetOrRoad: '', district: undefined },
  ],
]
// There is no Chinese address here, so its line must be empty rather than undefined. `toEqual`
// treats an undefined `district` like a missing one.
test.each(ADDRESSES)('%s is split into the fields of a form', (_name, engAddress, line, fields) => {
  const { formattedAddress, fieldValues } = formatAddress({ engAddress })
  expect(formattedAddress).toEqual({ engFullAddress: line, chiFullAddress: '' })
  expect(fieldValues).toEqual(fields)
})

// The order is block, building, estate and street. A number without `BuildingNoTo` stands alone,
// as "12" and not as a range.
test('the Chinese line starts with the block', () => {
  const chiAddress = {
    ChiBlock: { BlockDescriptor: '座', BlockNo: '1' },
    BuildingName: '蓮池樓',
    ChiEstate: { EstateName: '珊瑚花園' },
    ChiStreet: { BuildingNoFrom: '12', StreetName: '彌敦道' },
  }
  expect(formatAddress({ chiAddress }).formattedAddress.chiFullAddress).toBe('1 座, 蓮池樓, 珊瑚花園, 12 彌敦道')
})

// Words are matched in any case but only as a whole, so "Broadwood" and "Broadway" keep their
// "road". A digit may follow directly: "Block3" becomes "BLK3".
test.each([
  ['12 Nathan Road', '12 Nathan RD'],
  ['Broadwood ROAD, House 3, Tower Block', 'Broadwood RD, HSE 3, Tower BLK'],
  ['Broadway Street, Block3', 'Broadway ST, BLK3'],
  ['', undefined],
])('%j is shortened to %j', (text, short) => {
  expect(shortenAddress(text)).toBe(short)
  // With false as the second argument the words stay as they are, but an empty text still becomes
  // undefined.
  expect(shortenAddress(text, false)).toBe(text || undefined)
})

// A leading block is dropped if the brackets repeat it. The brackets go too if they hold nothing
// else, but "Block 1 - East Wing" says more and stays. With "Block 2" in the brackets, both blocks
// are kept. Of "Coral Estate Lotus House" only the part after the estate remains.
test.each([
  ['Block 1, Lotus House (Block 1)', 'Lotus HSE'],
  ['Block 1, Lotus House (Block 1 - East Wing)', 'Lotus HSE (BLK 1 - East Wing)'],
  ['Block 1, Lotus House (Block 2)', 'BLK 1, Lotus HSE (BLK 2)'],
  ['Coral Estate Lotus House', 'Lotus HSE'],
  ['Lotus House', 'Lotus HSE'],
  [null, undefined],
])('the building or block of %j is %j', (text, short) => expect(shortenBlock(text)).toBe(short))

// "Road" and "ROAD" both shorten to "RD", so expanding must take the case from the rest of the
// text. "ST JOHN" must not turn into "STREET JOHN". The empty text passes through undefined, hence
// the fallback.
test.each([
  'Lantern Road',
  'LOTUS HOUSE, HAPPY ESTATE',
  'Block 3',
  "Queen's Street East",
  'ST JOHN BUILDING',
  '彩虹邨',
  '',
])('%s is the same again after shortening and expanding', text =>
  expect(expandAbbreviations(shortenAddress(text) ?? '')).toBe(text),
)

// The number ends at a hyphen, a slash or "號", while a letter directly after the digits belongs to
// it. A text without digits comes back unchanged.
test.each([
  ['12-14', '12'],
  ['12A - 14B', '12A'],
  ['12/14', '12'],
  ['12號', '12'],
  ['12A', '12A'],
  ['十二', '十二'],
])('the first house number of %s is %s', (typed, first) => expect(getFirstHouseNumber(typed)).toBe(first))

// Guards against patterns whose time grows with the square of the length. The inputs are long runs
// that nearly match: letters and spaces after a digit with no separator, and 50,000 brackets that
// never close.
test('shortening takes less than half a second, even for hostile texts', () => {
  const start = process.cpuUsage()
  getFirstHouseNumber(`1${'a'.repeat(50_000)}${' '.repeat(50_000)}`)
  shortenBlock(`${'a '.repeat(50_000)}, ${'(a '.repeat(50_000)}`)
  // `cpuUsage` counts microseconds, so 500,000 is half a second. It measures the time this process
  // computes, so waiting for a busy machine doesn't count.
  expect(process.cpuUsage(start).user).toBeLessThan(500_000)
})
