import { object } from 'yup'
import { createOpenForm, toFormErrors } from './openForm'
import { record, text } from './validation/kinds'

const schema = object({
  code: text().max(3, 'common:too_long'),
  floor: text().required('residential:form_error_invalid_floor'),
})

function open(values = {}) {
  const form = createOpenForm<{ code?: string; floor?: string; docs?: { workProof?: string[] } }>(values)
  form.setRules({ schema })
  return form
}

test('the error of a field is visible once the field was left or the form was submitted', () => {
  const form = open({ code: 'long' })
  expect(form.getError('code')).toBeUndefined()
  form.leave('code')
  expect(form.getError('code')).toBe('common:too_long')
  expect(form.getError('floor')).toBeUndefined()
  expect(form.send()).toBe(false)
  expect(form.getError('floor')).toBe('residential:form_error_invalid_floor')

  form.setValue('code', 'abc')
  form.setValue('floor', '12')
  expect(form.getError('code')).toBeUndefined()
  expect(form.send()).toBe(true)
  form.reset({})
  expect(form.getError('floor')).toBeUndefined()
})

test('an error from `setError` is visible until its field changes, and prevents no submit', () => {
  const form = open({ floor: '12', docs: { workProof: ['a.pdf'] } })
  form.setError('docs.workProof', 'documentSubmission:error_file_size_limit')
  form.setError('code', 'mgm:failure.1101')
  form.setValue('floor', '13')
  expect(form.getError('docs.workProof')).toBe('documentSubmission:error_file_size_limit')
  expect(form.send()).toBe(true)

  form.setValue('docs.workProof', ['a.pdf', 'b.pdf'])
  expect(form.getError('docs.workProof')).toBeUndefined()
  form.setError('code')
  expect(form.getError('code')).toBeUndefined()
})

test('setting a field never mutates the old values', () => {
  const relatives = [{ name: 'CHAN', type: 'wife' }, { name: 'LEE' }]
  const form = createOpenForm<{ relatives?: { name?: string; type?: string }[] }>({ relatives })
  form.setValue('relatives.1.type', 'son')
  expect(form.getValues()).toEqual({ relatives: [relatives[0], { name: 'LEE', type: 'son' }] })
  expect(form.getValue('relatives.0')).toBe(relatives[0])
  expect(relatives[1]).toEqual({ name: 'LEE' })
})

test('errors are nested like their values, also for fields named like a part of an error', () => {
  const relative = record({ type: text().required('it is missing'), message: text().required('it is missing') })
  const form = createOpenForm({})
  form.setRules({ schema: object({ relative }) })
  expect(toFormErrors(form.getFailures())).toEqual({ relative: { type: 'it is missing', message: 'it is missing' } })
  expect(toFormErrors({ 'docs.workProof.1.uuid': 'wrong', docs: 'too many', 'docsOther.a': 'wrong' })).toEqual({
    docs: 'too many',
    docsOther: { a: 'wrong' },
  })
})
