/** The browser has no such driver, and React Native would say so on the console. */
export const useNativeDriver = false
