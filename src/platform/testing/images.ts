import { randomUUID } from 'node:crypto'
import { setImmediate as later } from 'node:timers'
import { Platform } from 'react-native'
import { writeFile } from './fileModules'
import { getFrameOnScreen } from './layout'
import { getAllViews, surfaces, sendViewEvent, getText, renderListeners, type View } from './viewTree'

// Simulates how images load, and the native side of react-native-view-shot.

const uriOf = ({ props }: View) => (props?.source as { uri?: string }[] | undefined)?.[0]?.uri ?? ''

/** The address that each image shows, by the tag of its view. */
const shownUris = new Map<number, string>()

/** Reports that an image has loaded if its address contains its data. Images from servers never load in these tests. */
renderListeners.push((_surface, views) => {
  for (const picture of getAllViews(views)) {
    if (picture.name !== 'RCTImageView') continue
    const uri = uriOf(picture)
    if (shownUris.get(picture.tag) === uri) continue
    shownUris.set(picture.tag, uri)
    if (!uri.startsWith('data:image/')) continue
    later(() => {
      sendViewEvent(picture, 'topLoad', { source: { uri, width: 1, height: 1 } })
      sendViewEvent(picture, 'topLoadEnd', {})
    })
  }
})

/** Takes a picture of a view, and returns the path of its file. The text of the view stands for the picture. */
async function captureRef(tag: number) {
  const view = getAllViews([...surfaces.values()].flat()).find(view => view.tag === tag)
  if (!view) throw new Error(`No view found with reactTag: ${tag}`)
  const { width, height } = getFrameOnScreen(view)
  if (!width || !height) throw new Error('The content size must not be zero or negative.')
  const path = `/tmp/ReactNative/${randomUUID()}.png`
  writeFile(`file://${path}`, Buffer.from(getText(view)))
  return Platform.OS === 'ios' ? path : `file://${path}`
}

export const RNViewShot = { captureRef }
