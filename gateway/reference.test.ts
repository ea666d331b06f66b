/*
 * Checks the content that the gateway serves for its lists and texts: job options, addresses, and
 * the English and Chinese texts. The tests call the content functions and read the lists directly,
 * so they need no running gateway.
 */
import { findAddresses } from './content/addresses'
import { JOB_OPTIONS } from './content/occupations'
import { en } from './content/texts/en'
import { tc } from './content/texts/tc'

test('every occupation has positions, all keys differ, and no position is labelled like an industry or occupation', () => {
  const industries = JOB_OPTIONS.filter(({ type }) => type === 'INDUSTRY')
  const occupations = JOB_OPTIONS.filter(({ level }) => level === 2)
  const positions = JOB_OPTIONS.filter(({ level }) => level === 3)
  expect(new Set(JOB_OPTIONS.map(({ key }) => key)).size).toBe(JOB_OPTIONS.length)
  for (const { key } of occupations) expect(positions.some(({ parent }) => parent === key)).toBe(true)

  // A label that appears on two pages of the picker would look as if the picker had not moved on.
  for (const label of ['val1', 'val2'] as const) {
    // The set drops repeats within one group, so two positions may share a label. `above` joins
    // two such sets, so its size shrinks only if an industry and an occupation share a label.
    const labels = (options: typeof JOB_OPTIONS) => new Set(options.map(option => option[label]))
    const above = [...labels(industries), ...labels(occupations)]
    expect(new Set(above).size).toBe(above.length)
    expect([...labels(positions)].filter(position => above.includes(position))).toEqual([])
  }
})

test.each([
  ['willow vil', 'WILLOW VILLAS'],
  ['垂柳別墅', 'WILLOW VILLAS'],
  ['Block 2, Willow Villas', 'WILLOW VILLAS'],
])('the address lookup finds "%s"', (text, estate) => {
  const found = findAddresses(text, 10)
  expect(found.length).toBeGreaterThan(0)
  expect(found.length).toBeLessThanOrEqual(10)
  expect(found[0]?.address.EngPremisesAddress.EngEstate?.EstateName).toBe(estate)
})

test('the address lookup finds nothing for an unknown text', () => expect(findAddresses('qqqq', 10)).toEqual([]))

test.each(Object.keys(en) as (keyof typeof en)[])('%s has the same paragraphs in both languages', key => {
  // Keeps the opening tags of paragraphs, list items and rows, with a bold number if one follows:
  // `<p><b>3. Fees` gives `<p><b>3`. A missing, extra or differently numbered article in one
  // language makes the lists differ.
  const articles = (text: string) => text.match(/<(p|li|tr)>(<b>\d+)?/g)
  expect(articles(tc[key])).toEqual(articles(en[key]))
})
