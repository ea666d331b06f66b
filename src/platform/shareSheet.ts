import { Share } from 'react-native'

/** Opens the share sheet, and ends when it is gone, whatever the customer did there. */
export async function shareText(text: string): Promise<void> {
  await Share.share({ message: text })
}
