import { setTimeout as wait } from 'node:timers/promises'
import { AppRegistry, Platform } from 'react-native'
import { returnToApp, leaveApp, dismissNativeAlerts } from './appState'
import { surfaces, getText, renderListeners, type View } from './viewTree'

// Simulates the app's native windows: its own, and those of modals.

const isIos = Platform.OS === 'ios'

type ModalWindow = { view: View; surface: number; under: number; isShown: boolean }
const modals = new Map<number, ModalWindow>()

/** Returns the whole text of each open native modal as one string, the topmost modal last. */
export const getOpenModalTexts = () =>
  [...modals.values()].filter(({ isShown }) => isShown).map(({ view }) => getText(view))

/** Until when a closed modal still fades out, by the window beneath it. */
const fadingUntil = new Map<number, number>()
const FADE_MS = 400

/**
 * Returns whether a modal above this window is open or still fading out. iOS then refuses another one there, and React
 * Native doesn't try again.
 */
const hasOpenModal = (under: number) =>
  (fadingUntil.get(under) ?? 0) > Date.now() ||
  [...modals.values()].some(other => other.under === under && other.isShown)

/** Returns the open modals in these views, each with the window beneath it. */
const findModals = (views: View[], under: number): { view: View; under: number }[] =>
  views.flatMap(view =>
    view.name === 'RCTModalHostView' && view.props?.visible !== false
      ? [{ view, under }, ...findModals(view.children, view.tag)]
      : findModals(view.children, under),
  )

renderListeners.push((surface, views) => {
  const drawn = findModals(views, -surface)
  for (const [tag, { view, under, isShown, surface: own }] of modals) {
    if (own !== surface || drawn.some(({ view }) => view.tag === tag)) continue
    modals.delete(tag)
    if (isShown && view.props?.animationType !== 'none') fadingUntil.set(under, Date.now() + FADE_MS)
  }
  for (const { view, under } of drawn) {
    const isShown = modals.get(view.tag)?.isShown ?? !(isIos && hasOpenModal(under))
    if (!isShown && !modals.has(view.tag))
      console.error(`iOS refuses to open this modal, because another one is open or closing: ${getText(view)}`)
    modals.set(view.tag, { view, surface, under, isShown })
  }
})

type DisplaySizeOptions = {
  /** After how many milliseconds Android ends the old window. `changeDisplaySize` doesn't wait for it. */
  oldWindowEndsAfterMs?: number
  /** Called before the app returns to the foreground. On Android, the old and the new window exist then. */
  whileInBackground?: () => void
}

/**
 * Simulates how the app's window reacts when the user changes the phone's display size. The views keep their size.
 * Leaves the app, calls `whileInBackground`, and returns to the app. Resolves to the key in `surfaces` under which the
 * app's views then are.
 * - Android closes all native alerts, and opens a new window for the app. The old window ends `oldWindowEndsAfterMs`
 *   after the return.
 * - iOS keeps the window and its surface.
 */
export async function changeDisplaySize({ oldWindowEndsAfterMs = 0, whileInBackground }: DisplaySizeOptions = {}) {
  await leaveApp()
  const old = [...surfaces].flatMap(([surface, views]) => (views.length ? surface : []))
  const surface = Math.max(...old) + (isIos ? 0 : 10)
  if (!isIos) {
    dismissNativeAlerts()
    AppRegistry.runApplication('main', { rootTag: surface, initialProps: {} })
  }
  whileInBackground?.()
  await returnToApp({ hasSlept: false })
  const { RN$stopSurface } = globalThis as unknown as { RN$stopSurface: (surface: number) => void }
  const end = () => (isIos ? undefined : old.forEach(RN$stopSurface))
  if (oldWindowEndsAfterMs) void wait(oldWindowEndsAfterMs, undefined, { ref: false }).then(end)
  else end()
  return surface
}
