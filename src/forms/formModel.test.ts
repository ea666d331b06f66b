import { object } from 'yup'
import { createFormModel, toNestedErrors } from './formModel'
import { record, text } from './validation/typedYup'

const schema = object({
  code: text().max(3, 'common:too_long'),
  floor: text().required('residential:form_error_invalid_floor'),
})

function open(values = {}) {
  const form = createFormModel<{ code?: string; floor?: string; docs?: { workProof?: string[] } }>(values)
  form.setRules({ schema })
  return form
}

test('the error of a field is visible once the field was left or the form was submitted', () => {
  const form = open({ code: 'long' })
  expect(form.getVisibleError('code')).toBeUndefined()
  form.markTouched('code')
  expect(form.getVisibleError('code')).toBe('common:too_long')
  expect(form.getVisibleError('floor')).toBeUndefined()
  expect(form.validateAll()).toBe(false)
  expect(form.getVisibleError('floor')).toBe('residential:form_error_invalid_floor')

  form.setValue('code', 'abc')
  form.setValue('floor', '12')
  expect(form.getVisibleError('code')).toBeUndefined()
  expect(form.validateAll()).toBe(true)
  form.reset({})
  expect(form.getVisibleError('floor')).toBeUndefined()
})

test('an error from `setError` is visible until its field changes, and prevents no submit', () => {
  const form = open({ floor: '12', docs: { workProof: ['a.pdf'] } })
  form.setError('docs.workProof', 'documentSubmission:error_file_size_limit')
  form.setError('code', 'mgm:failure.1101')
  form.setValue('floor', '13')
  expect(form.getVisibleError('docs.workProof')).toBe('documentSubmission:error_file_size_limit')
  expect(form.validateAll()).toBe(true)

  form.setValue('docs.workProof', ['a.pdf', 'b.pdf'])
  expect(form.getVisibleError('docs.workProof')).toBeUndefined()
  form.setError('code')
  expect(form.getVisibleError('code')).toBeUndefined()
})

test('setting a field never mutates the old values', () => {
  const relatives = [{ name: 'CHAN', type: 'wife' }, { name: 'LEE' }]
  const form = createFormModel<{ relatives?: { name?: string; type?: string }[] }>({ relatives })
  form.setValue('relatives.1.type', 'son')
  expect(form.getValues()).toEqual({ relatives: [relatives[0], { name: 'LEE', type: 'son' }] })
  expect(form.getValue('relatives.0')).toBe(relatives[0])
  expect(relatives[1]).toEqual({ name: 'LEE' })
})

test('errors are nested like their values, also for fields named like a part of an error', () => {
  const relative = record({ type: text().required('it is missing'), message: text().required('it is missing') })
  const form = createFormModel({})
  form.setRules({ schema: object({ relative }) })
  expect(toNestedErrors(form.getErrors())).toEqual({ relative: { type: 'it is missing', message: 'it is missing' } })
  expect(toNestedErrors({ 'docs.workProof.1.uuid': 'wrong', docs: 'too many', 'docsOther.a': 'wrong' })).toEqual({
    docs: 'too many',
    docsOther: { a: 'wrong' },
  })
})
