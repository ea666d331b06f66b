import { draw, everyView, textOf, type View } from '@/platform/testing/phoneViews'
import { holdPhone, PHONES, placeOf, screen } from '@/platform/testing/phoneLayout'
import { holdClock, pass } from '@/platform/testing/phoneMotion'
import { isList, longest, swipe } from '@/platform/testing/phoneScrolling'
import { isInReach, tapOn } from '@/platform/testing/phoneTouch'
import { handOn, isField } from '@/platform/testing/phoneTyping'
import { NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { createElement, Fragment, useState } from 'react'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { PhoneRoot } from '@/platform/PhoneRoot'
import { settings } from '@/platform/settings'
import { PortalHost } from '@/ui/portal'
import { sharedRoutes } from './routes'
import { TOPICS, type KitSample, type KitTopic } from './samples'

// Hands try every control on a phone as phones are. What a control is for, its own tests say; here it must only take what a
// hand does.

const Stack = createStackNavigator()
let show: (sample: KitSample) => void

function Shown() {
  const [sample, setSample] = useState<KitSample>()
  show = setSample
  return sample ? createElement(Fragment, { key: sample.name }, sample.render()) : null
}

function Kit({ routes = {} }: Pick<KitTopic, 'routes'>) {
  const screens = [
    createElement(Stack.Screen, { key: 'Kit', name: 'Kit', component: Shown }),
    ...Object.entries(sharedRoutes).map(([name, route]) => createElement(Stack.Screen, { key: name, name, ...route })),
    ...Object.entries(routes).map(([name, component]) => createElement(Stack.Screen, { key: name, name, component })),
  ]
  const stack = createElement(Stack.Navigator, { screenOptions: { headerShown: false }, children: screens })
  const pages = createElement(NavigationContainer<ParamListBase>, { ref: navigationRef, children: stack })
  const inside = createElement(
    SafeAreaProvider,
    { initialMetrics: initialWindowMetrics },
    pages,
    createElement(PortalHost),
  )
  return createElement(Provider, { store, children: createElement(PhoneRoot, null, inside) })
}

const stateOf = ({ props }: View) => (props?.accessibilityState ?? {}) as { disabled?: boolean; busy?: boolean }
const isOn = (view: View) => !!view.props?.onClick && !stateOf(view).disabled && !stateOf(view).busy
const nameOf = (view: View) => String(view.props?.accessibilityLabel ?? '') || textOf(view) || view.name
const isSeen = (view: View) => {
  const { x, y, width, height } = placeOf(view)
  return x >= 0 && y >= 0 && x + width <= screen.width && y + height <= screen.height && isInReach(view)
}
const inHand = (isIt: (view: View) => boolean) => everyView().filter(view => isIt(view) && isSeen(view))
const where = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined)
const pageName = () => where()?.name ?? 'nowhere'

/** Longer than buttons take no second press, and popups to rise. */
const MOMENT = 1200
const faults: string[] = []
let doing = ''
const complain = (fault: string) => void faults.push(`${doing}: ${fault}`)

async function typeInto(view: View) {
  doing = `${pageName()}, typing into ${nameOf(view)}`
  const hand = handOn(view)
  await hand.touch()
  await hand.type('A1 23')
  await hand.leave()
  await pass(MOMENT)
  const drawn = everyView().find(({ tag }) => tag === view.tag)?.props?.text ?? ''
  if (hand.text !== drawn) complain(`the phone shows "${hand.text}", the app knows "${drawn}"`)
  if (hand.reloads) complain('the keyboard is loaded anew')
}

/** Whoever has turned a list finds its buttons as they were. */
async function turn(list: View) {
  if (longest(list) < 2) return
  doing = `${pageName()}, turning a list`
  const before = inHand(isOn).map(nameOf)
  for (const part of [0.72, 0.31]) await swipe(list, longest(list) * part)
  await pass(MOMENT)
  const off = everyView().filter(view => before.includes(nameOf(view)) && view.props?.onClick && !isOn(view))
  if (off.length) complain(`"${off.map(nameOf).join('", "')}" can't be pressed any more`)
}

const isOpen = (view: View) => isField(view) && view.props?.editable !== false
const isNext = (view: View) => isOn(view) || isList(view) || isOpen(view)

/** Tries all that is in front, and what comes over it. A popup must have a button that leads out. */
async function tryAll() {
  const tried = new Map<string | undefined, Set<string>>()
  for (let tries = 0; tries < 60; tries++) {
    const place = where()?.key
    const done = tried.get(place) ?? new Set()
    tried.set(place, done)
    const rows = new Set(inHand(isList).flatMap(({ children }) => everyView(children).map(({ tag }) => tag)))
    const left = inHand(view => isNext(view) && !done.has(nameOf(view)))
    // Whoever has tried a few rows of a list presses its buttons.
    const next = left.find(isList) ?? left.find(({ tag }) => rows.has(tag) === done.size < 6) ?? left[0]
    if (!next) {
      if (!(pageName() in sharedRoutes)) return
      // An overlay may still lie over it.
      await pass(5 * MOMENT)
      if (where()?.key === place && !inHand(isOn).length) return complain('no button leads out')
      done.clear()
      continue
    }
    done.add(nameOf(next))
    if (isList(next)) await turn(next)
    else if (isOpen(next)) await typeInto(next)
    else {
      doing = `${pageName()}, pressing ${nameOf(next)}`
      await tapOn(next)
      await pass(MOMENT)
    }
  }
  complain('it goes on for ever')
}

afterEach(() => void faults.splice(0))
beforeAll(() => {
  holdClock()
  // Whoever asks the lender hears that nobody is there.
  settings.host = 'http://127.0.0.1:1'
  // Only the browser's kit has pages beside this one.
  Object.assign(globalThis, { history: { back() {} } })
})

/** What libraries say of parameters that hold functions, of their own old names, and of pages that the kit hasn't got. */
const HARMLESS = /Non-serializable values|`onChange` is deprecated|was not handled by any navigator/

test.each(Object.keys(TOPICS))('%s', async topic => {
  holdPhone(PHONES['many Galaxy A'] ?? PHONES['iPhone SE']!)
  const { samples, routes } = await TOPICS[topic]!()
  for (const kind of ['error', 'warn'] as const) {
    jest.spyOn(console, kind).mockImplementation((...words) => {
      const text = words.map(String).join(' ')
      if (!HARMLESS.test(text)) complain(text.slice(0, 300))
    })
  }
  const open = () => draw(createElement(Kit, { routes }))
  await open()
  for (const sample of samples) {
    doing = 'opening it'
    if (pageName() !== 'Kit') await open()
    show(sample)
    await pass(MOMENT)
    await tryAll()
    expect([sample.name, ...faults]).toEqual([sample.name])
  }
})
