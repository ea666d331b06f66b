import { writeFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { Platform } from 'react-native'
import { frameOf, screen, scrolled } from './phoneLayout'
import { surfaces, type View } from './phoneTree'

// What the phone draws, written down for `npm run look`, which makes pictures of it. In any other run nothing is.

const { LOOK_INTO: folder, LOOK_AT = '', LOOK_IN } = process.env
/** The language in which somebody wants to see the app, if they say so. */
export const languageToShow = LOOK_IN
/** Somebody wants to see pictures. */
export const isLooking = !!folder
const wanted = new RegExp(LOOK_AT, 'i')
export const isLookedAt = (name: string) => !folder || wanted.test(name)

const plain = (view: View): object => ({
  name: view.name,
  tag: view.tag,
  frame: frameOf(view),
  scrolled: scrolled.get(view.tag),
  props: view.props ?? {},
  children: view.children.map(plain),
})

const TOO_OTHER = /[^\w\u4e00-\u9fff]+/g

let presses = 0
/** What somebody sees before they press a button on their way. */
export function keepPress(button: string) {
  const road = basename(expect.getState().testPath ?? '').replace(/\..*/, '')
  keepDrawing(`${road} ${String(++presses).padStart(2, '0')} ${button}`)
}

export function keepDrawing(name: string) {
  if (!folder || !isLookedAt(name)) return
  const file = `${name.replace(TOO_OTHER, '_').slice(0, 60)}-${Platform.OS}.json`
  writeFileSync(join(folder, file), JSON.stringify({ screen, views: [...surfaces.values()].flat().map(plain) }))
}
