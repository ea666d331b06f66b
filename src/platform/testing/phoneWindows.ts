import { setTimeout as pass } from 'node:timers/promises'
import { AppRegistry, Platform } from 'react-native'
import { comeBack, leaveApp, takeAlertsAway } from './phoneInFront'
import { surfaces, textOf, whenDrawn, type View } from './phoneTree'

// The app's own window, and those that it lays over that.

const isIos = Platform.OS === 'ios'

type Window = { view: View; surface: number; under: number; isShown: boolean }
const windows = new Map<number, Window>()

/** The words of the windows that lie over the app, the uppermost last. */
export const windowsShown = () => [...windows.values()].filter(({ isShown }) => isShown).map(({ view }) => textOf(view))

/** Until when a window still fades away from what it lay on. */
const fading = new Map<number, number>()
const FADE_MS = 400

/**
 * On an iPhone a window lies on another, or on the app, and each carries but one. It refuses the next until the last is gone,
 * and React Native doesn't ask again.
 */
const carriesOne = (under: number) =>
  (fading.get(under) ?? 0) > Date.now() || [...windows.values()].some(other => other.under === under && other.isShown)

/** Finds the windows in what is drawn, each with what it lies on. */
const windowsIn = (views: View[], under: number): { view: View; under: number }[] =>
  views.flatMap(view =>
    view.name === 'RCTModalHostView' && view.props?.visible !== false
      ? [{ view, under }, ...windowsIn(view.children, view.tag)]
      : windowsIn(view.children, under),
  )

whenDrawn.push((surface, views) => {
  const drawn = windowsIn(views, -surface)
  for (const [tag, { view, under, isShown, surface: own }] of windows) {
    if (own !== surface || drawn.some(({ view }) => view.tag === tag)) continue
    windows.delete(tag)
    if (isShown && view.props?.animationType !== 'none') fading.set(under, Date.now() + FADE_MS)
  }
  for (const { view, under } of drawn) {
    const isShown = windows.get(view.tag)?.isShown ?? !(isIos && carriesOne(under))
    if (!isShown && !windows.has(view.tag)) console.error(`An iPhone refuses this window: ${textOf(view)}`)
    windows.set(view.tag, { view, surface, under, isShown })
  }
})

type Relaunch = {
  /** How much later Android ends the old window. */
  lateMs?: number
  /** What happens while there are two. */
  meanwhile?: () => void
}

/**
 * Somebody makes the phone's letters bigger, and comes back. For that Android makes the app's window anew, and starts the new
 * one before it ends the old one. Gives the surface on which the app is drawn from now on.
 */
export async function growLetters({ lateMs = 0, meanwhile }: Relaunch = {}) {
  await leaveApp()
  const old = [...surfaces].flatMap(([surface, views]) => (views.length ? surface : []))
  const surface = Math.max(...old) + (isIos ? 0 : 10)
  if (!isIos) {
    takeAlertsAway()
    AppRegistry.runApplication('main', { rootTag: surface, initialProps: {} })
  }
  meanwhile?.()
  await comeBack({ hasSlept: false })
  const { RN$stopSurface } = globalThis as unknown as { RN$stopSurface: (surface: number) => void }
  const end = () => (isIos ? undefined : old.forEach(RN$stopSurface))
  if (lateMs) void pass(lateMs, undefined, { ref: false }).then(end)
  else end()
  return surface
}
