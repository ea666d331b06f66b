import { parseBranchDetail } from './branchDetail'

const english = 'Phone: 0000 0001<br/>Fax: 0000 0002<br/>Mon - Fri: 9:00am - 7:00pm<br/>Sat: 9:00am - 1:00pm'
const chinese = '電話: 0000 0001<br/>傳真: 0000 0002<br/>星期一至五: 9:00am - 7:00pm<br/>星期六: 9:00am - 1:00pm'
const hours = { weekday: '9:00am - 7:00pm', weekend: '9:00am - 1:00pm' }
const noHours = { weekday: '', weekend: '' }
const contact = { phone: '0000 0001', fax: '0000 0002', openingHours: hours }

test.each([
  ['English', 'en', english, contact],
  ['Chinese', 'tc', chinese, contact],
  ['tags with blanks', 'en', english.replaceAll('<br/>', '<br />'), contact],
  ['lines in place of tags', 'en', english.replaceAll('<br/>', '\r\n'), contact],
  ['a break before the phone', 'tc', `<br>\n${chinese}`, contact],
  ['no Saturday', 'en', english.replace(/<br.>Sat.*/, ''), { ...contact, openingHours: { ...hours, weekend: '' } }],
  ['no fax', 'tc', chinese.replace(/傳真.{11}<br.>/, ''), { ...contact, fax: '' }],
  ['no opening hours', 'en', english.replace(/<br.>Mon.*/, ''), { ...contact, openingHours: noHours }],
  ['a phone only', 'en', 'Phone: 0000', { phone: '0000', fax: '', openingHours: noHours }],
  ['nothing', 'tc', '', { phone: '', fax: '', openingHours: noHours }],
] as const)('reads a detail text with %s', (_case, language, text, expected) => {
  expect(parseBranchDetail(text, language)).toEqual(expected)
})
