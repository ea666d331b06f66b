import { BackHandler } from 'react-native'

/** Asks the handler when the phone's back button is pressed, the latest first. True: it has dealt with it. */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}
