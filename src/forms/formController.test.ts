import { object } from 'yup'
import { FormController } from './formController'
import { createFormModel } from './formModel'
import { text } from './validation/typedYup'

jest.useFakeTimers()

const place = (top: number) => ({ measureInWindow: (report: (...box: number[]) => void) => report(0, top, 300, 44) })

/** Opens a form with one required field, `top` points below the top of the screen. */
function open(name: string, top: number, log: string[]) {
  const form = createFormModel<Record<string, unknown>>({})
  form.setRules({ schema: object({ [name]: text().required('residential:form_error_invalid_floor') }) })
  const screen = new FormController(form)
  screen.setHandlers({
    onSubmit: () => log.push(`${name} sent`),
    onInvalid: failures => log.push(`refused: ${Object.keys(failures).join()}`),
  })
  screen.addControl({
    name,
    errorName: name,
    getView: () => place(top) as never,
    scroll: () => undefined,
    focus: () => log.push(`${name} focused`),
    takesText: true,
  })
  return { form, screen }
}

test('nested forms are submitted together, and the first invalid field of all gets the focus', async () => {
  const log: string[] = []
  const person = open('surname', 300, log)
  const address = open('floor', 100, log)
  const leaveOuterForm = address.screen.joinOuterForm(person.screen)

  const submit = async () => {
    log.length = 0
    person.screen.submit()
    await jest.runAllTimersAsync()
    return log
  }
  expect(await submit()).toEqual(['refused: floor', 'refused: surname', 'floor focused'])
  address.form.setValue('floor', '12')
  expect(await submit()).toEqual(['refused: surname', 'surname focused'])
  person.form.setValue('surname', 'CHAN')
  expect(await submit()).toEqual(['floor sent', 'surname sent'])

  leaveOuterForm()
  address.form.setValue('floor', '')
  expect(await submit()).toEqual(['surname sent'])
})

test('submitting, answering or opening a sheet cancels a scheduled focus, whose keyboard would cover the screen', async () => {
  const log: string[] = []
  const { form, screen } = open('surname', 100, log)
  form.setValue('surname', 'CHAN')
  screen.goToField('surname')
  await jest.runAllTimersAsync()
  screen.goToField('surname')
  screen.submit()
  screen.goToField('surname')
  screen.cancelScheduled()
  const openSheet = (name: string) =>
    screen.schedule(() => {
      const timer = setTimeout(() => log.push(`${name} open`))
      return () => clearTimeout(timer)
    })
  screen.goToField('surname')
  openSheet('search')
  openSheet('district')
  await jest.runAllTimersAsync()
  expect(log).toEqual(['surname focused', 'surname sent', 'district open'])
})
