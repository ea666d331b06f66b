import { setImmediate as later } from 'node:timers'
import { Platform } from 'react-native'
import { MOMENT, pass, settled } from './phoneMotion'
import { commands, everyView, tell, whenDrawn, type Props, type View } from './phoneTree'

// The native side of text fields. The text is its own: what the app draws or says is an answer to it, and may come late.

const isIos = Platform.OS === 'ios'

type Field = {
  view: View
  text: string
  /** What is selected. A caret has no length. */
  from: number
  to: number
  /** The selection that the app knows of. */
  known: string
  /** Counts what was typed. The app says with an answer how far it has heard. */
  count: number
  /** Where a word stands that is still being put together. */
  word?: { from: number; to: number }
  /** How often iOS has loaded the keyboard anew under somebody's hand. It begins with its first page then. */
  reloads: number
}

/** By what stays the same of a view as long as it is there. */
const fields = new WeakMap<object, Field>()
const fieldOf = ({ owner }: View) => owner && fields.get(owner)
let focused: Field | undefined
/** What the app hasn't heard yet. */
const untold: (() => void)[] = []
/** A hand is at work, and says how far the app lags behind. */
let isHandAhead = false

function notify(field: Field, name: string, event: object) {
  untold.push(() => tell(field.view, name, event))
  later(() => isHandAhead || untold.splice(0).forEach(say => say()))
}

/** A selection is told once. */
function tellSelection(field: Field) {
  const { from: start, to: end } = field
  if (field.known === `${start},${end}`) return
  field.known = `${start},${end}`
  notify(field, 'topSelectionChange', { selection: { start, end } })
}

/** The app selects something. Android tells it of that too. */
function select(field: Field, from: number, to: number) {
  Object.assign(field, { from, to })
  if (isIos) field.known = `${from},${to}`
  else if (field === focused) tellSelection(field)
}

const longest = ({ props }: View) => (props?.maxLength as number | null | undefined) ?? Infinity

/** Android cuts the app's own texts too. */
const fit = (view: View, text: string) => (isIos ? text : text.slice(0, longest(view)))

/** The app's text takes the place of the typed one, unless more was typed meanwhile. */
function answer(field: Field, count: number, given: string) {
  const text = fit(field.view, given)
  if (count < field.count || text === field.text) return
  const { from = 0, to = 0 } = field.word ?? {}
  // That ends an unfinished word on iOS. Android goes on where its letters are still the same.
  if (isIos || text.slice(from, to) !== field.text.slice(from, to)) field.word = undefined
  // The caret keeps its distance from the end.
  const at = Math.max(0, text.length - (field.text.length - field.from))
  field.text = text
  select(field, at, at)
}

const PADS: unknown[] = ['number-pad', 'numeric', 'decimal-pad', 'phone-pad', 'ascii-capable-number-pad']
/** A pad has no Return key. iOS puts a bar with one above it where the app says what that key is for. */
const hasBar = ({ keyboardType, returnKeyType = 'default' }: Props) =>
  PADS.includes(keyboardType) && returnKeyType !== 'default'

function show(view: View) {
  const props = view.props ?? {}
  const text = (props.text as string | undefined) ?? ''
  const field = fieldOf(view)
  if (!field) {
    const shown = fit(view, text)
    const at = shown.length
    const known = isIos ? `${at},${at}` : '0,0'
    return void fields.set(view.owner!, { view, text: shown, from: at, to: at, known, count: 0, reloads: 0 })
  }
  const before = field.view.props ?? {}
  field.view = view
  if (props === before) return
  // Where a field names a bar of the app's own, iOS looks for that at each change.
  const isOtherBar = !!props.inputAccessoryViewID || hasBar(props) !== hasBar(before)
  if (isIos && field === focused && isOtherBar) field.reloads++
  if (text !== before.text) answer(field, props.mostRecentEventCount as number, text)
}
export const isField = ({ name }: View) => name.includes('TextInput')
/** Those of the page that was drawn last. */
let drawn: View[] = []
whenDrawn.push((_surface, views) => {
  drawn = everyView(views).filter(isField)
  drawn.forEach(show)
})

commands.setTextAndSelection = (view, count: number, text: string | null | undefined, from: number, to: number) => {
  const field = fieldOf(view)
  if (!field || count < field.count) return
  if (typeof text === 'string') answer(field, count, text)
  const end = field.text.length
  // Beyond the end there is no place on iOS.
  if (from >= 0 && (to <= end || !isIos)) select(field, Math.min(from, end), Math.min(to, end))
}

function leave(field: Field | undefined) {
  if (!field || field !== focused) return
  focused = undefined
  field.word = undefined
  const events = ['topBlur', 'topEndEditing']
  for (const name of isIos ? events.reverse() : events) notify(field, name, { text: field.text })
}
commands.blur = view => leave(fieldOf(view))

function enter(field: Field | undefined) {
  if (!field || field === focused) return
  leave(focused)
  focused = field
  notify(field, 'topFocus', {})
  if (field.view.props?.selectTextOnFocus) Object.assign(field, { from: 0, to: field.text.length })
  tellSelection(field)
}
commands.focus = view => enter(fieldOf(view))

/** A hand puts letters in place of others. With `isFilledIn` the phone does so by itself. */
function put(field: Field, letters: string, { from, to }: { from: number; to: number } = field, isFilledIn = false) {
  const { view, text } = field
  // The letters of an unfinished word count too.
  const room = Math.max(0, longest(view) - (text.length - (to - from)))
  // iOS also asks for room when something is deleted: nobody can shorten a text that is too long.
  if (isIos && room === 0) return
  const taken = letters.slice(0, room)
  if (taken === text.slice(from, to)) return
  field.text = text.slice(0, from) + taken + text.slice(to)
  field.from = field.to = from + taken.length
  // Where iOS has to cut, it tells the caret of a single line first.
  if (isIos && taken !== letters && !view.name.includes('Multiline')) tellSelection(field)
  // Android has a count for the event, and one for what it notes itself.
  field.count += isIos ? 1 : 2
  // Android tells of what it fills in before it takes the caret to the end.
  const isAtStart = isFilledIn && !isIos
  const selection = isAtStart ? { start: 0, end: 0 } : { start: field.from, end: field.to }
  notify(field, 'topChange', { text: field.text, eventCount: field.count, selection })
  tellSelection(field)
}

/** What a key types: at the start of a word the keyboard may write a capital by itself. */
function letterOf(key: string, { view, text, from }: Field) {
  const { autoCapitalize = 'sentences' } = view.props ?? {}
  const isAtStart = autoCapitalize === 'words' ? /(^|\s)$/ : autoCapitalize === 'sentences' ? /(^|[.?!]\s+)$/ : null
  return autoCapitalize === 'characters' || isAtStart?.test(text.slice(0, from)) ? key.toUpperCase() : key
}

/** How far the app lags behind: it hears of so many strokes only then, and draws after each event or after all. */
export type Pace = { strokes?: number; atOnce?: boolean }

function byHand(act: () => void) {
  isHandAhead = true
  act()
}

async function hear(atOnce: boolean) {
  while (untold.length) {
    for (const say of untold.splice(0, atOnce ? untold.length : 1)) say()
    await settled()
  }
  isHandAhead = false
}

export function fieldNamed(label: string, pace?: Pace) {
  const view = drawn.find(({ props }) => props?.accessibilityLabel === label)
  if (!view) throw new Error(`There is no field ${label}`)
  return handOn(view, pace)
}

/** What a hand does in a text field. Once that is touched, the keyboard belongs to whatever field has the focus. */
export function handOn(view: View, { strokes = 1, atOnce = false }: Pace = {}) {
  const field = fieldOf(view)!
  let made = 0

  async function stroke(act: (field: Field) => void) {
    byHand(() => focused && act(focused))
    if (++made % strokes === 0) await hear(atOnce)
  }

  return {
    get text() {
      return field.text
    },
    get caret() {
      return field.to
    },
    get reloads() {
      return field.reloads
    },

    /** Puts the caret there, or selects as far as there. By then the field shows its text as one to work on. */
    async touch(from?: number, to = from) {
      await hear(atOnce)
      if (field.view.props?.editable === false) throw new Error('Nobody can type here')
      byHand(() => enter(field))
      await hear(atOnce)
      const end = field.text.length
      Object.assign(field, { from: from ?? end, to: to ?? end })
      byHand(() => tellSelection(field))
      await hear(atOnce)
    },
    async type(letters: string) {
      for (const key of letters) {
        await stroke(typed => {
          const letter = letterOf(key, typed)
          notify(typed, 'topKeyPress', { key: letter })
          put(typed, letter)
        })
      }
    },
    backspace: () =>
      stroke(typed => {
        notify(typed, 'topKeyPress', { key: 'Backspace' })
        const { from, to } = typed
        put(typed, '', { from: from < to ? from : Math.max(0, from - 1), to })
      }),
    /** From the clipboard. */
    paste: (text: string) => stroke(typed => put(typed, text)),
    /** What the phone knows of its owner takes the place of the whole text. */
    fillIn: (text: string) => stroke(typed => put(typed, text, { from: 0, to: typed.text.length }, true)),

    /** Puts a word together of letters, and chooses it among those that the keyboard offers for them. */
    async compose(letters: string, word: string) {
      for (const letter of letters) {
        await stroke(typed => {
          typed.word ??= { from: typed.from, to: typed.from }
          put(typed, letter)
          typed.word.to = typed.to
        })
      }
      await stroke(typed => {
        const place = typed.word ?? typed
        // On iOS the field alone has the letters. Where it has refused one, the word isn't offered.
        if (isIos && typed.text.slice(place.from, place.to) !== letters) return
        typed.word = undefined
        put(typed, word, place)
      })
    },

    /** Goes on elsewhere at once. Only now does the app hear of the last strokes. */
    async leave() {
      byHand(() => leave(focused))
      await hear(atOnce)
    },
  }
}

export type Hand = ReturnType<typeof handOn>

/** Types into a field, in place of what is there, and goes on elsewhere. The app must know what the phone shows. */
export async function writeInto(view: View, text: string) {
  const hand = handOn(view)
  await hand.touch()
  await hand.touch(0, hand.text.length)
  await hand.type(text)
  await hand.leave()
  await pass(MOMENT)
  const field = drawn.find(({ tag }) => tag === view.tag)
  if (field) expect([hand.text, hand.reloads]).toEqual([field.props?.text ?? '', 0])
}
