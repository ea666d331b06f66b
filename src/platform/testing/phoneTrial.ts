import { isOn, isOpen, isSeen, MOMENT, nameOf, views } from './phoneHand'
import { placeOf } from './phoneLayout'
import { pass } from './phoneMotion'
import { isList, longest, swipe } from './phoneScrolling'
import { everyView, type View } from './phoneTree'
import { tapOn } from './phoneTouch'
import { handOn } from './phoneTyping'

// A hand that tries whatever it finds. What a control is for, its own tests say; here it must only take what a hand does.

/** What went wrong, each with what the hand did then. */
export const faults: string[] = []
const OPENING = 'opening it'
let doing = OPENING
export const complain = (fault: string) => void faults.push(`${doing}: ${fault}`)

const inHand = (isIt: (view: View) => boolean) => views().filter(view => isIt(view) && isSeen(view))

async function typeInto(view: View) {
  const hand = handOn(view)
  await hand.touch()
  await hand.type('A1 23')
  await hand.leave()
  await pass(MOMENT)
  const drawn = views().find(({ tag }) => tag === view.tag)?.props?.text ?? ''
  if (hand.text !== drawn) complain(`the phone shows "${hand.text}", the app knows "${String(drawn)}"`)
  if (hand.reloads) complain('the keyboard is loaded anew')
}

/** Whoever has turned a list finds its buttons as they were. */
async function turn(list: View) {
  if (longest(list) < 2) return
  const before = inHand(isOn).map(nameOf)
  for (const part of [0.72, 0.31]) await swipe(list, longest(list) * part)
  await pass(MOMENT)
  const off = views().filter(view => before.includes(nameOf(view)) && view.props?.onClick && !isOn(view))
  if (off.length) complain(`"${off.map(nameOf).join('", "')}" can't be pressed any more`)
}

async function press(button: View) {
  await tapOn(button)
  await pass(MOMENT)
}

/** Sheets have hundreds of rows. */
const ENOUGH = 40
/** Lower than the bar above a page. */
const HEADER = 40

/** A popup must have a button that leads out. The key is another one for each page that opens. */
type Place = { name: string; key?: string; isPopUp: boolean }
/** Says where the hand is, and may lead it back first. */
type Look = () => Place | Promise<Place>

/** Tries all that is in front, and what comes over it. */
export async function tryAll(look: Look) {
  await tryInTurn(look)
  doing = OPENING
}

async function tryInTurn(look: Look) {
  const tried = new Map<string | undefined, Set<string>>()
  for (let tries = 0; tries < 60; tries++) {
    const { name, key, isPopUp } = await look()
    const done = tried.get(key) ?? new Set()
    tried.set(key, done)
    const rows = new Set(inHand(isList).flatMap(({ children }) => everyView(children).map(({ tag }) => tag)))
    const found = inHand(view => (isOn(view) || isList(view) || isOpen(view)) && !done.has(nameOf(view)))
    // What stands above all else leads out.
    const isLast = (view: View) => (isPopUp ? view === found[0] : placeOf(view).y < HEADER)
    const left = [...found.filter(view => !isLast(view)), ...found.filter(isLast)]
    // Whoever has tried a few rows of a popup's list presses its buttons.
    const wantsRow = !isPopUp || done.size < 6
    const next = left.find(isList) ?? left.find(({ tag }) => rows.has(tag) === wantsRow) ?? left[0]
    if (!isPopUp && (!next || done.size > ENOUGH)) return
    if (!next) {
      // An overlay may still lie over it.
      await pass(5 * MOMENT)
      if ((await look()).key === key && !inHand(isOn).length) return complain('no button leads out')
      done.clear()
      continue
    }
    done.add(nameOf(next))
    const [way, act] = isList(next)
      ? (['turning a list', turn] as const)
      : isOpen(next)
        ? ([`typing into ${nameOf(next)}`, typeInto] as const)
        : ([`pressing ${nameOf(next)}`, press] as const)
    doing = `${name}, ${way}`
    await act(next)
  }
  complain('it goes on for ever')
}
