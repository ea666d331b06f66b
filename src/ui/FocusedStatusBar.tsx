import { useRoute, type NavigationState, type PartialState } from '@react-navigation/native'
import { useSyncExternalStore } from 'react'
import { StatusBar } from 'react-native'
import { navigationRef } from '@/core/navigation'
import { POPUPS } from '@/core/tables/screens'

type State = NavigationState | PartialState<NavigationState>

const follow = (listener: () => void) => navigationRef.addListener('state', listener)

/**
 * Returns the key of the screen in front. Popups don't count: the screen below stays visible, and its status bar with
 * it.
 */
function findScreen({ routes, index = routes.length - 1 }: State): string | undefined {
  const screen = routes.slice(0, index + 1).findLast(({ name }) => !POPUPS.includes(name))
  return screen?.state ? findScreen(screen.state) : screen?.key
}

function readScreen() {
  const state = navigationRef.isReady() && navigationRef.getRootState()
  return state ? findScreen(state) : undefined
}

/**
 * Sets the status bar's text colour while its screen is in front. On all other screens it is light, as set in the
 * app's root.
 */
export const FocusedStatusBar = ({ light }: { light: boolean }) =>
  useSyncExternalStore(follow, readScreen, readScreen) === useRoute().key && (
    <StatusBar animated barStyle={light ? 'light-content' : 'dark-content'} />
  )
