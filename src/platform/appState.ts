import { AppState, type AppStateStatus } from 'react-native'

export type AppPhase = 'active' | 'inactive' | 'background'

const phaseOf = (status: AppStateStatus): AppPhase =>
  status === 'background' || status === 'inactive' ? status : 'active'

export const appState = {
  current: () => phaseOf(AppState.currentState),
  onChange(listener: (phase: AppPhase) => void): () => void {
    const subscription = AppState.addEventListener('change', status => listener(phaseOf(status)))
    return () => subscription.remove()
  },
}
