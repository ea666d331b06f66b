import type { RefObject } from 'react'
import type { View } from 'react-native'
import { loadModule } from './sharedCode'

/**
 * Saves a picture of a view as a temporary PNG file, and returns the address of this file. Set `collapsable={false}` on
 * the view. Otherwise React Native may remove the view, and there is nothing to capture.
 */
export async function captureView(view: RefObject<View | null>): Promise<string> {
  const { captureRef } = await loadModule(() => import('react-native-view-shot'))
  const path = await captureRef(view, { format: 'png', result: 'tmpfile' })
  // iOS returns a path.
  return path.startsWith('/') ? `file://${path}` : path
}
