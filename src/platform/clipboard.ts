import { setStringAsync } from 'expo-clipboard'

/** Copies text to the clipboard. Rejects if that failed. */
export async function copyText(text: string): Promise<void> {
  if (!(await setStringAsync(text))) throw new Error('NOT_COPIED')
}
