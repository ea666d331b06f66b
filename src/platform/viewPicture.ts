import type { RefObject } from 'react'
import type { View } from 'react-native'
import { fetchCode } from './sharedCode'

/** A view as it looks now, drawn as a PNG picture. Gives the address of the file, which ends with the app. */
export async function pictureOf(view: RefObject<View | null>): Promise<string> {
  const { captureRef } = await fetchCode(() => import('react-native-view-shot'))
  return captureRef(view, { format: 'png', result: 'tmpfile' })
}
