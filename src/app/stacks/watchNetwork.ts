import { showAlert } from '@/core/alerts'
import { appState, type AppPhase } from '@/platform/appState'
import { onConnectionChange } from '@/platform/reachability'

/** Tells the user whenever the connection is lost while the app is in front. */
export function watchNetwork() {
  let stop: (() => void) | undefined

  function follow(phase: AppPhase) {
    if (phase === 'active') stop ??= onConnectionChange(tellWhenLost)
    else {
      stop?.()
      stop = undefined
    }
  }
  follow('active')
  const stopFollowing = appState.onChange(follow)
  return () => {
    stopFollowing()
    stop?.()
  }
}

function tellWhenLost(isConnected: boolean | null) {
  if (isConnected !== false) return
  showAlert({ message: 'common:SYSTEM.NO_NETWORK_MSG' }, { showCloseIcon: false })
}
