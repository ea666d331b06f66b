/** Animations run beside the script, where the phone moves things by itself. */
export const useNativeDriver = true
