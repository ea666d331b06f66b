import { showAlert } from '@/core/alerts'
import { appState, type AppPhase } from '@/platform/appState'
import { onConnectionChange } from '@/platform/reachability'
import { waitForNetworkSearch } from '@/platform/networkSearch'

/**
 * Shows an alert when the phone loses its connection while the app is in the foreground. Also shows it if there is no
 * connection when the app comes to the foreground. Returns a function that stops this.
 */
export function watchNetwork() {
  let isInFront = false
  let stop: (() => void) | undefined

  async function listen() {
    await waitForNetworkSearch()
    if (isInFront) stop ??= onConnectionChange(showIfLost)
  }
  function follow(phase: AppPhase) {
    isInFront = phase === 'active'
    if (isInFront) return void listen()
    stop?.()
    stop = undefined
  }
  follow(appState.current())
  const stopFollowing = appState.onChange(follow)
  return () => {
    stopFollowing()
    follow('background')
  }
}

function showIfLost(isConnected: boolean | null) {
  if (isConnected !== false) return
  showAlert({ message: 'common:SYSTEM.NO_NETWORK_MSG' }, { showCloseIcon: false })
}
