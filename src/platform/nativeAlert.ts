import { Alert } from 'react-native'

export type NativeAlert = { title: string; message: string; button: string; onPress?: () => void }

/** Lies above everything, the splash too, and only its button closes it. */
export function showNativeAlert({ title, message, button, onPress }: NativeAlert) {
  Alert.alert(title, message, [{ text: button, onPress }], { cancelable: false })
}
