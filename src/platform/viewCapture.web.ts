import { loadModule } from './sharedCode'
import type { captureView as onPhone } from './viewCapture'

/** Returns a picture of a view as the data URL of a PNG image. */
export const captureView: typeof onPhone = async view => {
  const { captureRef } = await loadModule(() => import('react-native-view-shot'))
  // Browsers may set Chinese brackets closer together. In the picture they would overlap the characters beside them.
  ;(view.current as unknown as HTMLElement).style.setProperty('text-spacing-trim', 'space-all')
  return captureRef(view, { format: 'png', result: 'data-uri' })
}
