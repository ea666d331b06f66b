import type { View } from 'react-native'
import { whenSettled } from '@/core/whenSettled'
import { dismissKeyboard } from '@/platform/keyboard'
import type { OpenForm } from './openForm'
import type { Failures } from './validate'

type Measured = Pick<View, 'measureInWindow'>

/** What shows a field, as far as others must know it. */
export type Control = {
  name: string
  /** The field whose error it shows. */
  errorName: string
  getView: () => View | null
  /** Brings it into view. */
  scroll: (view: View) => void
  focus: () => void
  /** Shows what it asks with, such as a sheet. Without it, it takes text. */
  open?: () => void
  takesText: boolean
}

/** A part of the form that can be closed, with these fields in it. */
type Fold = { names: readonly string[]; open: () => void }

type Handlers = { onSubmit?: (values: never) => unknown; onRefused?: (failures: Failures) => unknown }

/** In this time a closed part opens, and messages take their place. */
const REPORT_IN_MS = 60

type Place = { left: number; top: number; right: number; bottom: number }

const placeOf = (view: Measured) =>
  new Promise<Place>(resolve =>
    view.measureInWindow((left, top, width, height) =>
      resolve({ left, top, right: left + width, bottom: top + height }),
    ),
  )

/** In the order in which people read. */
async function inOrder(controls: Control[]) {
  const placed = await Promise.all(
    controls.flatMap(control => {
      const view = control.getView()
      return view ? placeOf(view).then(place => ({ control, view, place })) : []
    }),
  )
  return placed.sort(({ place: one }, { place: other }) => one.top - other.top || one.left - other.left)
}

/** An open form with the controls that show it, and with the forms that stand among them and are sent together with it. */
export class FormScreen {
  private controls = new Set<Control>()
  private folds = new Set<Fold>()
  private inner = new Set<FormScreen>()
  private outer?: FormScreen
  private handlers: Handlers = {}

  constructor(private form: OpenForm<Record<string, unknown>>) {}

  setHandlers(handlers: Handlers) {
    this.handlers = handlers
  }

  /** Makes a control known. Gives what takes it away again. */
  addControl(control: Control) {
    this.controls.add(control)
    return () => void this.controls.delete(control)
  }

  addFold(fold: Fold) {
    this.folds.add(fold)
    return () => void this.folds.delete(fold)
  }

  /** Stands among the controls of another form from now on. */
  joinTo(outer: FormScreen) {
    this.outer = outer
    outer.inner.add(this)
    return () => {
      this.outer = undefined
      outer.inner.delete(this)
    }
  }

  /** The inner ones first. */
  private get parts(): FormScreen[] {
    return [...[...this.inner].flatMap(({ parts }) => parts), this]
  }
  private get together(): FormScreen[] {
    return this.outer?.together ?? this.parts
  }

  /** Its errors show. Gives what follows once all forms of the screen are right, or nothing when this one is not. */
  private judge() {
    const { form, folds, handlers } = this
    if (form.send()) return () => void handlers.onSubmit?.(form.getValues() as never)
    const failures = form.getFailures()
    for (const { names, open } of folds) if (names.some(name => failures[name])) open()
    handlers.onRefused?.(failures)
    return undefined
  }

  private get wrongControls() {
    return [...this.controls].filter(({ errorName }) => this.form.getFailures()[errorName])
  }

  /** Sends the form: its errors show, and `onSubmit` runs when there are none. */
  submit = () => {
    this.stay()
    const { together } = this
    const followUps = together.map(part => part.judge())
    if (followUps.every(Boolean)) return followUps.forEach(goOn => goOn?.())
    setTimeout(async () => {
      const [first] = await inOrder(together.flatMap(part => part.wrongControls))
      first?.control.scroll(first.view)
      first?.control.focus()
    }, REPORT_IN_MS)
  }

  /** Goes on to the control that follows this text field. */
  async focusAfter(input: Measured) {
    const [own, others] = await Promise.all([
      placeOf(input),
      inOrder(this.together.flatMap(({ controls }) => [...controls])),
    ])
    const next = others.find(
      ({ place }) => place.top >= own.bottom || (place.left >= own.right && place.bottom > own.top),
    )?.control
    if (!next?.takesText) dismissKeyboard()
    if (next) enter(next)
  }

  private cancel = () => {}

  /**
   * For what the form does by itself in a moment. Only the newest counts, and none once somebody is elsewhere. It begins
   * the waiting, and both give what takes it back.
   */
  lead(begin: () => () => void) {
    this.stay()
    this.cancel = begin()
    return this.cancel
  }

  /** Leads on to a field once the screen stands still: brings up the keyboard for it, or opens its sheet. */
  goTo = (name: string) =>
    this.lead(() =>
      whenSettled(() => {
        const next = [...this.controls].find(control => control.name === name)
        if (next) enter(next)
      }),
    )

  private uncover = () => {}

  /** One sheet lies over the form at a time: the one before gives way, by what it gives here. */
  cover(giveWay: () => void) {
    for (const part of this.together) part.uncover()
    this.uncover = giveWay
  }

  /** Somebody is at a field already, or has chosen an answer. */
  stay() {
    for (const part of this.together) part.cancel()
  }
}

function enter({ open, focus }: Control) {
  if (open) open()
  else focus()
}
