import { fetchCode } from './sharedCode'
import type { pictureOf as onPhone } from './viewPicture'

export const pictureOf: typeof onPhone = async view => {
  const { captureRef } = await fetchCode(() => import('react-native-view-shot'))
  // Chinese brackets that the browser moves together would lie on their neighbours in the picture.
  ;(view.current as unknown as HTMLElement).style.setProperty('text-spacing-trim', 'space-all')
  return captureRef(view, { format: 'png', result: 'data-uri' })
}
