import type { FocusEvent } from 'react-native'

/** Phones tell a pull from a press. */
export const ignoreClick = () => {}

/** Whether somebody moves through the screen with the keyboard, and has to see where they are. */
export const isByKeyboard = (_focus: FocusEvent) => false
