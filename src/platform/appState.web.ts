import type { AppPhase, appState as phoneState } from './appState'
import { addListeners } from './htmlDocument'
import { phone } from './simulatedPhone'

const phase = (): AppPhase => (phone.isLeft || globalThis.document?.hidden ? 'background' : 'active')

/** The app is in the background while the browser hides its page, or after `phone.leaveApp()`. */
export const appState: typeof phoneState = {
  current: phase,
  onChange(listener) {
    let last = phase()
    const report = () => {
      if (phase() === last) return
      last = phase()
      listener(last)
    }
    const stops = [phone.on('phase', report), addListeners(globalThis.document, ['visibilitychange'], report)]
    return () => stops.forEach(stop => stop())
  },
}
