import { fetchCode } from './sharedCode'
import type { pictureOf as onPhone } from './viewPicture'

export const pictureOf: typeof onPhone = async view => {
  const { captureRef } = await fetchCode(() => import('react-native-view-shot'))
  return captureRef(view, { format: 'png', result: 'data-uri' })
}
