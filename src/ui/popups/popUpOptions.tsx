import { TransitionPresets, type StackNavigationOptions } from '@react-navigation/stack'
import { StyleSheet, View } from 'react-native'

/** The navigation options of every popup route: the popup slides up, and the screen below stays visible. */
export const popUpOptions: StackNavigationOptions = {
  ...TransitionPresets.ModalSlideFromBottomIOS,
  animation: 'slide_from_bottom',
  presentation: 'transparentModal',
  headerShown: false,
  gestureEnabled: false,
  // Blocks touches on the screen below while the popup slides in.
  cardOverlayEnabled: true,
  cardOverlay: () => <View collapsable={false} style={StyleSheet.absoluteFill} />,
}

let opened = 0

/**
 * Returns a new id for each popup, for the navigator's `getId`. With the same id, opening a popup would change one
 * that is already open.
 */
export const createPopUpId = () => `popup-${++opened}`
