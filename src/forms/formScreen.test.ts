import { object } from 'yup'
import { FormScreen } from './formScreen'
import { createOpenForm } from './openForm'
import { text } from './validation/kinds'

jest.useFakeTimers()

const place = (top: number) => ({ measureInWindow: (tell: (...at: number[]) => void) => tell(0, top, 300, 44) })

/** A form with one required field at that height. */
function open(name: string, top: number, log: string[]) {
  const form = createOpenForm<Record<string, unknown>>({})
  form.setRules({ schema: object({ [name]: text().required('residential:form_error_invalid_floor') }) })
  const screen = new FormScreen(form)
  screen.setHandlers({
    onSubmit: () => log.push(`${name} sent`),
    onRefused: failures => log.push(`refused: ${Object.keys(failures).join()}`),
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

test('forms that share a screen are sent together, and the first wrong field of all gets the focus', async () => {
  const log: string[] = []
  const person = open('surname', 300, log)
  const address = open('floor', 100, log)
  const part = address.screen.joinTo(person.screen)

  const send = async () => {
    log.length = 0
    person.screen.submit()
    await jest.runAllTimersAsync()
    return log
  }
  expect(await send()).toEqual(['refused: floor', 'refused: surname', 'floor focused'])
  address.form.setValue('floor', '12')
  expect(await send()).toEqual(['refused: surname', 'surname focused'])
  person.form.setValue('surname', 'CHAN')
  expect(await send()).toEqual(['floor sent', 'surname sent'])

  part()
  address.form.setValue('floor', '')
  expect(await send()).toEqual(['surname sent'])
})

test('whoever sends a form, opens a sheet or answers is no longer led on to a field, whose keyboard would cover that', async () => {
  const log: string[] = []
  const { form, screen } = open('surname', 100, log)
  form.setValue('surname', 'CHAN')
  screen.goTo('surname')
  await jest.runAllTimersAsync()
  screen.goTo('surname')
  screen.submit()
  screen.goTo('surname')
  screen.stay()
  const openSheet = (name: string) =>
    screen.lead(() => {
      const timer = setTimeout(() => log.push(`${name} open`))
      return () => clearTimeout(timer)
    })
  screen.goTo('surname')
  openSheet('search')
  openSheet('district')
  await jest.runAllTimersAsync()
  expect(log).toEqual(['surname focused', 'surname sent', 'district open'])
})
