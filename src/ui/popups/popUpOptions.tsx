import { TransitionPresets, type StackNavigationOptions } from '@react-navigation/stack'
import { StyleSheet, View } from 'react-native'

/** Every navigator registers its popup routes with these: the popup slides up, the screen beneath stays visible. */
export const popUpOptions: StackNavigationOptions = {
  ...TransitionPresets.ModalSlideFromBottomIOS,
  animation: 'slide_from_bottom',
  presentation: 'transparentModal',
  headerShown: false,
  gestureEnabled: false,
  // Touches must not reach the screen beneath while the popup is still on its way.
  cardOverlayEnabled: true,
  cardOverlay: () => <View collapsable={false} style={StyleSheet.absoluteFill} />,
}

let opened = 0

/**
 * For the navigator's `getId` of each popup route. No two popups are the same route, so that opening one, by whatever
 * call, never changes another that is already open.
 */
export const popUpId = () => `popup-${++opened}`
