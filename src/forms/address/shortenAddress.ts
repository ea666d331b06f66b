type Text = string | null | undefined

const ABBREVIATIONS = new Map([
  ['house', 'HSE'],
  ['street', 'ST'],
  ['estate', 'EST'],
  ['road', 'RD'],
  ['building', 'BLDG'],
  ['block', 'BLK'],
])

/** The lender's records have little room for an address. */
export function shortenAddress(text: Text, isShort = true): string | undefined {
  if (!text) return undefined
  return isShort ? text.replace(/[a-z]+/gi, word => ABBREVIATIONS.get(word.toLowerCase()) ?? word) : text
}

/** Of a house that has several, "12-14", there is room for the first. Without the hyphen it would be another house. */
export const firstNumber = (houseNumber: string) => houseNumber.replace(/^(\d\w*)\s*[^\w\s].*$/, '$1')

const LONG_WORDS = new Map([...ABBREVIATIONS].map(([word, short]) => [short, word]))
/** At the beginning "ST" stands for a saint. */
const SHORT_WORDS = /\b(?:HSE|EST|RD|BLDG|BLK|(?<=\w )ST)\b/g

/** The address as people write it. Its applicant finds the same words again. */
export function lengthenAddress(text: Text) {
  const isInCapitals = /^[^a-z]*[A-Z]{2}[^a-z]*$/.test(text?.replace(SHORT_WORDS, '') ?? '')
  return text?.replace(SHORT_WORDS, short => {
    const word = LONG_WORDS.get(short) ?? short
    return isInCapitals ? word.toUpperCase() : word.charAt(0).toUpperCase() + word.slice(1)
  })
}

/** A label of one or two words, a comma, the building, and more in brackets: "Block 1, Lotus House (Block 1)". */
const LABELLED = /^((?:\w{2,}|\w+\s+\w+)\s*),\s*(.+)\s\(([^()]*)\)$/

/** The building or block alone, without the label or the estate that the lookup service writes around it. */
export function shortenBlock(text: Text, isShort = true) {
  return text ? shortenAddress(pickBlock(text), isShort) : undefined
}

function pickBlock(text: string) {
  const [, label = '', building, remark = ''] = text.match(LABELLED) ?? []
  if (building && remark === label) return building
  const afterEstate = text.match(/Estate\s+(.+)/i)?.[1]
  if (afterEstate) return afterEstate
  const isPartOfLabel = building && remark.startsWith(label) && /^\s*-\s*./.test(remark.slice(label.length))
  return (isPartOfLabel && text.match(/,\s+(.+)/)?.[1]) || text
}
