import type { RefObject } from 'react'
import type { View } from 'react-native'
import { fetchCode } from './sharedCode'

/** A view as it looks now, drawn as a PNG picture. Gives the address of its file, which the system clears away. */
export async function pictureOf(view: RefObject<View | null>): Promise<string> {
  const { captureRef } = await fetchCode(() => import('react-native-view-shot'))
  const place = await captureRef(view, { format: 'png', result: 'tmpfile' })
  // iOS gives a path.
  return place.startsWith('/') ? `file://${place}` : place
}
