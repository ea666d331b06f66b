type Text = string | null | undefined

const ABBREVIATIONS = new Map([
  ['house', 'HSE'],
  ['street', 'ST'],
  ['estate', 'EST'],
  ['road', 'RD'],
  ['building', 'BLDG'],
  ['block', 'BLK'],
])

/**
 * Abbreviates words such as "Road" to "RD", because the lender's records have little space for an address. With
 * `isShort` false, returns the text unchanged. Returns undefined for an empty text.
 */
export function shortenAddress(text: Text, isShort = true): string | undefined {
  if (!text) return undefined
  return isShort ? text.replace(/[a-z]+/gi, word => ABBREVIATIONS.get(word.toLowerCase()) ?? word) : text
}

/**
 * Returns the first house number of "12-14". The lender's records have no space for both, and without the hyphen it
 * would be another house.
 */
export const getFirstHouseNumber = (houseNumber: string) => houseNumber.replace(/^(\d\w*)\s*[^\w\s].*$/, '$1')

const LONG_WORDS = new Map([...ABBREVIATIONS].map(([word, short]) => [short, word]))
/** "ST" at the start of an address means "Saint", not "Street". */
const SHORT_WORDS = /\b(?:HSE|EST|RD|BLDG|BLK|(?<=\w )ST)\b/g

/**
 * Undoes `shortenAddress`: replaces its abbreviations by the full words. "RD" becomes "Road", or "ROAD" in a text in
 * capitals. "ST" becomes "Street" only after another word, because elsewhere it means "Saint".
 */
export function expandAbbreviations(text: Text) {
  const isInCapitals = /^[^a-z]*[A-Z]{2}[^a-z]*$/.test(text?.replace(SHORT_WORDS, '') ?? '')
  return text?.replace(SHORT_WORDS, short => {
    const word = LONG_WORDS.get(short) ?? short
    return isInCapitals ? word.toUpperCase() : word.charAt(0).toUpperCase() + word.slice(1)
  })
}

/** A label of one or two words, a comma, the building, and a remark in brackets: "Block 1, Lotus House (Block 1)". */
const LABELLED = /^((?:\w{2,}|\w+\s+\w+)\s*),\s*(.+)\s\(([^()]*)\)$/

/**
 * Shortens the text of a building or block:
 * - Removes a label before the building that is repeated in brackets behind it: "Block 1, Lotus House (Block 1)"
 *   becomes "Lotus HSE".
 * - Removes the estate's name: "Lotus Estate Block 1" becomes "BLK 1".
 * - Abbreviates words such as "House", unless `isShort` is false.
 */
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
