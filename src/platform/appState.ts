import { AppState, type AppStateStatus } from 'react-native'

/** `inactive` exists on iOS only: the app is visible but gets no input, as in the app switcher. */
export type AppPhase = 'active' | 'inactive' | 'background'

const phaseOf = (status: AppStateStatus): AppPhase =>
  status === 'background' || status === 'inactive' ? status : 'active'

/** Reports whether the app is in the foreground. */
export const appState = {
  current: () => phaseOf(AppState.currentState),
  /** Calls `listener` with each new phase. Returns a function that removes the listener. */
  onChange(listener: (phase: AppPhase) => void): () => void {
    const subscription = AppState.addEventListener('change', status => listener(phaseOf(status)))
    return () => subscription.remove()
  },
}
