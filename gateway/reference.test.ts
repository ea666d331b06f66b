import { findAddresses } from './content/addresses'
import { BRANCHES } from './content/branches'
import { DISTRICTS } from './content/districts'
import { listNationalities } from './content/nationalities'
import { OPTIONS } from './content/occupations'
import { en } from './content/texts/en'
import { tc } from './content/texts/tc'

test.each(BRANCHES.en.map(({ name, branchDetail }, i) => [name, branchDetail, BRANCHES.tc[i]?.branchDetail ?? '']))(
  'the details of %s can be cut into number and hours',
  (_name, en, tc) => {
    const number = /^\d{4} \d{4}$/
    expect(en.slice(7, 16)).toMatch(number)
    expect(tc.slice(4, 13)).toBe(en.slice(7, 16))
    expect(en).toMatch(/^.{16}<br\/>Fax: \d{4} \d{4}<br\/>Mon - Fri: [^<]+<br\/>Sat: [^<]+$/)
    expect(tc).toMatch(/^.{13}<br\/>傳真: \d{4} \d{4}<br\/>星期一至五: [^<]+<br\/>星期六: [^<]+$/)
  },
)

test('all 18 districts are there, each in its area', () => {
  const count = (area: string) => DISTRICTS.filter(({ areaCode }) => areaCode === area).length
  expect([count('HK'), count('KL'), count('NT')]).toEqual([4, 5, 9])
})

test('every job can be chosen', () => {
  const industries = OPTIONS.filter(({ type }) => type === 'INDUSTRY')
  const occupations = OPTIONS.filter(({ level }) => level === 2)
  const positions = OPTIONS.filter(({ level }) => level === 3)
  expect(new Set(OPTIONS.map(({ key }) => key)).size).toBe(OPTIONS.length)
  for (const { key } of occupations) expect(positions.some(({ parent }) => parent === key)).toBe(true)

  // The picker takes a row that reads like the choice before it for a slip of the finger.
  for (const label of ['val1', 'val2'] as const) {
    const labels = (options: typeof OPTIONS) => new Set(options.map(option => option[label]))
    const above = [...labels(industries), ...labels(occupations)]
    expect(new Set(above).size).toBe(above.length)
    expect([...labels(positions)].filter(position => above.includes(position))).toEqual([])
  }
})

test('nationalities have names in three scripts, and end with the others', () => {
  const nationalities = listNationalities()
  expect(nationalities.at(-1)).toMatchObject({ value: 'OTH', nameEn: 'Others' })
  expect(nationalities).toContainEqual(
    expect.objectContaining({ value: 'FRA', nameEn: 'France', nameTc: '法國', nameSc: '法国' }),
  )
  expect(new Set(nationalities.map(({ value }) => value)).size).toBe(nationalities.length)
})

test.each([
  ['willow vil', 'WILLOW VILLAS'],
  ['垂柳別墅', 'WILLOW VILLAS'],
  ['Block 2, Willow Villas', 'WILLOW VILLAS'],
])('"%s" finds addresses', (text, estate) => {
  const found = findAddresses(text, 10)
  expect(found.length).toBeGreaterThan(0)
  expect(found.length).toBeLessThanOrEqual(10)
  expect(found[0]?.address.EngPremisesAddress.EngEstate?.EstateName).toBe(estate)
})

test('nonsense finds none', () => expect(findAddresses('qqqq', 10)).toEqual([]))

test.each(Object.keys(en) as (keyof typeof en)[])('%s has the same articles in both languages', key => {
  const articles = (text: string) => text.match(/<(p|li|tr)>(<b>\d+)?/g)
  expect(articles(tc[key])).toEqual(articles(en[key]))
})
