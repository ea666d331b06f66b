import { randomUUID } from 'node:crypto'
import { setImmediate as later } from 'node:timers'
import { Platform } from 'react-native'
import { keepFile } from './phoneFiles'
import { placeOf } from './phoneLayout'
import { everyView, surfaces, tell, textOf, whenDrawn, type View } from './phoneTree'

// Simulates how images load, and the native side of react-native-view-shot.

const uriOf = ({ props }: View) => (props?.source as { uri?: string }[] | undefined)?.[0]?.uri ?? ''

/** The address that each image shows, by the tag of its view. */
const shownUris = new Map<number, string>()

/** Reports that an image has loaded if its address contains its data. Images from servers never load in these tests. */
whenDrawn.push((_surface, views) => {
  for (const picture of everyView(views)) {
    if (picture.name !== 'RCTImageView') continue
    const uri = uriOf(picture)
    if (shownUris.get(picture.tag) === uri) continue
    shownUris.set(picture.tag, uri)
    if (!uri.startsWith('data:image/')) continue
    later(() => {
      tell(picture, 'topLoad', { source: { uri, width: 1, height: 1 } })
      tell(picture, 'topLoadEnd', {})
    })
  }
})

/** Takes a picture of a view, and returns the path of its file. The text of the view stands for the picture. */
async function captureRef(tag: number) {
  const view = everyView([...surfaces.values()].flat()).find(view => view.tag === tag)
  if (!view) throw new Error(`No view found with reactTag: ${tag}`)
  const { width, height } = placeOf(view)
  if (!width || !height) throw new Error('The content size must not be zero or negative.')
  const path = `/tmp/ReactNative/${randomUUID()}.png`
  keepFile(`file://${path}`, Buffer.from(textOf(view)))
  return Platform.OS === 'ios' ? path : `file://${path}`
}

export const RNViewShot = { captureRef }
