import { i18n } from '@/i18n/translator'
import { companyInfoFormatter, occupationInfoFormatter, toCompanyInfo } from './employment'

beforeAll(() => i18n.changeLanguage('en'))

const employer = {
  companyName: 'Acme Trading',
  officeTel: '21234567',
  officeFloor: '3',
  officeStreetNo: '25',
  officeStreet: 'Harbour Road',
}

test.each([
  [{ employmentStatus: 'retired', ...employer }, 'Retired'],
  [{ employmentStatus: 'retired', monthlyIncome: 5000 }, 'Retired | HK$5,000'],
  [
    { employmentStatus: 'employedPT', employmentDetail: { industry: 'Finance', position: 'Officer' }, ...employer },
    'Employed (Part Time) | Acme Trading | Finance | Officer',
  ],
])('the occupation is summarised in one line, without missing parts: %j', (form, line) =>
  expect(occupationInfoFormatter(form)).toBe(line),
)

test.each([
  [{ ...employer, officeRoom: '12' }, '+852 2123 4567 | Room 12, 3/F, 25 Harbour Road, '],
  // A floor or a house number must not look like a part of the phone number.
  [{ officeTel: '21234567', officeFloor: '3' }, '+852 2123 4567 | 3/F, '],
  [{}, ''],
])('the office is summarised in one line, without missing parts: %j', (form, line) =>
  expect(companyInfoFormatter(form)).toBe(line),
)

test('the employer is not sent if the employment status hides its fields', () => {
  expect(toCompanyInfo({ employmentStatus: 'selfEmployed', ...employer })).toMatchObject(employer)
  expect(toCompanyInfo({ employmentStatus: 'retired', monthlyIncome: undefined, ...employer })).toEqual({
    employmentStatus: 'retired',
  })
})
