import { useIsFocused } from '@react-navigation/native'
import { StatusBar } from 'react-native'

/** The letters of the system's bar, while this screen is in front. */
export const FocusedStatusBar = ({ light }: { light: boolean }) =>
  useIsFocused() && <StatusBar barStyle={light ? 'light-content' : 'dark-content'} />
