import { Share } from 'react-native'

/**
 * Opens the share sheet with this text. On iOS it resolves when the sheet is closed, on Android as soon as it is open.
 * It doesn't report whether the user has shared the text.
 */
export async function shareText(text: string): Promise<void> {
  await Share.share({ message: text })
}
