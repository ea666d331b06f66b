import type { AppPhase, appState as phoneState } from './appState'
import { listen } from './page'
import { phone } from './pretendedPhone'

const phase = (): AppPhase => (phone.isLeft || globalThis.document?.hidden ? 'background' : 'active')

export const appState: typeof phoneState = {
  current: phase,
  onChange(listener) {
    let last = phase()
    const tell = () => {
      if (phase() === last) return
      last = phase()
      listener(last)
    }
    const stops = [phone.on('phase', tell), listen(globalThis.document, ['visibilitychange'], tell)]
    return () => stops.forEach(stop => stop())
  },
}
