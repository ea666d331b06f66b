import { randomUUID } from 'node:crypto'
import { setImmediate as later } from 'node:timers'
import { Platform } from 'react-native'
import { keepFile } from './phoneFiles'
import { placeOf } from './phoneLayout'
import { everyView, surfaces, tell, textOf, whenDrawn, type View } from './phoneTree'

// Pictures that are shown, and those that are taken of views.

const uriOf = ({ props }: View) => (props?.source as { uri?: string }[] | undefined)?.[0]?.uri ?? ''

/** The address that each shows, by its tag. */
const shown = new Map<number, string>()

/** One that comes with its content needs no network. Of the others nobody hears yet. */
whenDrawn.push((_surface, views) => {
  for (const picture of everyView(views)) {
    if (picture.name !== 'RCTImageView') continue
    const uri = uriOf(picture)
    if (shown.get(picture.tag) === uri) continue
    shown.set(picture.tag, uri)
    if (!uri.startsWith('data:image/')) continue
    later(() => {
      tell(picture, 'topLoad', { source: { uri, width: 1, height: 1 } })
      tell(picture, 'topLoadEnd', {})
    })
  }
})

/** The words in it stand for the picture. */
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
