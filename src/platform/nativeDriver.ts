/**
 * The value for the option `useNativeDriver` of React Native's animations. On phones they then run while JavaScript is
 * busy.
 */
export const useNativeDriver = true
