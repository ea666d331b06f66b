import { InteractionManager } from 'react-native'

// Without this, react-native-web adds no rows to a list while anything is animated. Phones do.
InteractionManager.createInteractionHandle = () => 1

/**
 * The value for the option `useNativeDriver` of React Native's animations. Browsers have no native driver, and React
 * Native would log a warning.
 */
export const useNativeDriver = false
