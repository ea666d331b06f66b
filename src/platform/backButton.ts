import { BackHandler } from 'react-native'

/**
 * Calls `handler` when the user goes back with Android's button or gesture. Never calls it on iOS. Returns a function
 * that removes the handler.
 *
 * With several handlers, the newest is called first, and older ones only until one returns true. If none does, Android
 * leaves the app.
 */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}
