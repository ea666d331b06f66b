import { array, mixed, object, string } from 'yup'
import { number, record, text } from './validation/typedYup'
import { validate } from './validate'

test('a field reports the first of its rules that fails, and a wrong type before all others', () => {
  const schema = object({
    late: text().matches(/^a/, 'no a').min(3, 'too short').required('it is missing'),
    early: text().required('it is missing').min(3, 'too short').matches(/^a/, 'no a'),
    amount: number().typeError('not a number').max(3, 'too much').required('it is missing'),
  })
  expect(validate(schema, { late: 'b', early: 'b', amount: 'b' })).toEqual({
    late: 'no a',
    early: 'too short',
    amount: 'not a number',
  })
  expect(validate(schema, { late: 'a', early: 'bbb', amount: ' 4 ' })).toEqual({
    late: 'too short',
    early: 'no a',
    amount: 'too much',
  })
  expect(validate(schema, {})).toEqual({ late: 'it is missing', early: 'it is missing', amount: 'it is missing' })
})

test('an empty text counts as no value, in nested fields too, but blanks count as a text', () => {
  const given = mixed().test('given', 'it is missing', value => value !== undefined)
  const schema = object({
    top: given,
    record: object({ inner: given }),
    list: array().of(object({ inner: given })),
    blanks: text().trim().matches(/./, 'it is empty').required('it is missing'),
    free: string().min(3),
  })
  const values = { top: '', record: { inner: '' }, list: [{ inner: 'a' }, { inner: '' }], blanks: ' ', free: '' }
  expect(validate(schema, values)).toEqual({
    top: 'it is missing',
    'record.inner': 'it is missing',
    'list.1.inner': 'it is missing',
    blanks: 'it is empty',
  })
})

test('rules can read other fields, in any order, and the context', () => {
  const schema = object({
    reason: text().when('answer', { is: 'other', then: reason => reason.required('say why') }),
    answer: text(),
    place: record({ city: text(), land: text() }).test('whole', 'choose both', place => !place?.city === !place?.land),
    amount: number().test('limit', 'too much', (amount = 0, { options }) => amount <= Number(options.context)),
  })
  expect(validate(schema, { answer: 'other', place: { city: 'Rome' }, amount: 6 }, 5)).toEqual({
    reason: 'say why',
    place: 'choose both',
    amount: 'too much',
  })
  expect(validate(schema, { answer: 'none', unknown: {}, amount: 5 }, 5)).toEqual({})
})

test('an exception in a rule is thrown, and not reported as an error of the field', () => {
  const broken = text().test('broken', 'is wrong', () => {
    throw new TypeError('broken')
  })
  expect(() => validate(object({ broken }), {})).toThrow('broken')
})
