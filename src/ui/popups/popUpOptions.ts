import { TransitionPresets, type StackNavigationOptions } from '@react-navigation/stack'

/**
 * Every navigator registers its popup routes with these. The screen beneath stays visible, but no touch reaches it from
 * the first frame on: the card is in its place at once, and `PopUpContainer` slides the sheet up in it.
 */
export const popUpOptions: StackNavigationOptions = {
  ...TransitionPresets.ModalSlideFromBottomIOS,
  cardStyleInterpolator: () => ({}),
  animation: 'slide_from_bottom',
  presentation: 'transparentModal',
  headerShown: false,
  gestureEnabled: false,
}

let opened = 0

/**
 * For the navigator's `getId` of each popup route. No two popups are the same route, so that opening one, by whatever
 * call, never changes another that is already open.
 */
export const popUpId = () => `popup-${++opened}`
