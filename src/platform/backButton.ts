import { BackHandler } from 'react-native'

/**
 * Calls `handler` when the user goes back with Android's button or gesture. The handler that was added last is called
 * first. Once one returns true, no other is called. If none does, Android leaves the app. Returns a function that
 * removes the handler.
 */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}
