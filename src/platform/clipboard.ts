import { setStringAsync } from 'expo-clipboard'

/** Fails when the text didn't get there. */
export async function copyText(text: string): Promise<void> {
  if (!(await setStringAsync(text))) throw new Error('NOT_COPIED')
}
