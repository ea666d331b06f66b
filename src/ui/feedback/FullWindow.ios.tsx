/** It lies above the system's own modal views too. */
export { FullWindowOverlay as FullWindow } from 'react-native-screens'
