/** Lies above native modals too. */
export { FullWindowOverlay } from 'react-native-screens'
