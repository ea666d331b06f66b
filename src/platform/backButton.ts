import { BackHandler } from 'react-native'

/**
 * Calls `handler` when the user goes back with Android's button or gesture. Never calls it on iOS, or while a modal
 * is open. Returns a function that removes the handler.
 *
 * The newest handler is called first. If it returns false, the next older one is called, and so on. If all return
 * false, Android leaves the app.
 */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}
