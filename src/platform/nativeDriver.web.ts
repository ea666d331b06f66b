import { InteractionManager } from 'react-native'

// The browser's library draws no more rows of a list while anything moves in the app, phones do.
InteractionManager.createInteractionHandle = () => 1

/** The browser has no such driver, and React Native would say so on the console. */
export const useNativeDriver = false
