import { Platform } from 'react-native'
import { placeOf, screen, scrolled } from './phoneLayout'
import { pass } from './phoneMotion'
import { commands, everyView, tell, whenDrawn, type View } from './phoneTree'

// Lists as phones scroll them: beside the script, which hears of each frame.

const isIos = Platform.OS === 'ios'
const FRAME_MS = 16
const FRAMES = 12

export const isList = ({ name }: View) => /ScrollView$/.test(name)
const axis = (list: View) => (isSideways(list) ? 'x' : 'y')
const length = (list: View) => (isSideways(list) ? 'width' : 'height')
export const offsetOf = (list: View) => scrolled.get(list.tag) ?? { x: 0, y: 0 }
const contentOf = (list: View) => list.children.find(({ name }) => /RCTScrollContentView|View/.test(name)) ?? list
const sizeOf = (view: View) => {
  const { width, height } = placeOf(view, false)
  return { width, height }
}
/** An iPhone's goes wherever its content is larger than itself. */
export function isSideways(list: View) {
  if (!isIos) return list.name === 'AndroidHorizontalScrollView'
  const [room, content] = [sizeOf(list), sizeOf(contentOf(list))]
  return content.width - room.width > Math.max(0, content.height - room.height)
}
/** How far a list can be turned. */
export const longest = (list: View) => Math.max(0, sizeOf(contentOf(list))[length(list)] - sizeOf(list)[length(list)])

/** Android counts in whole pixels, and drops the rest of what it is told. */
const toPixels = (points: number) => Math.trunc(points * screen.density)
const onGrid = (points: number) => Math.round(points * screen.density) / screen.density

/** Where a list comes to rest that is on its way to a place. `speed` is 0 for one that was let go slowly. */
function restOf(list: View, to: number, speed: number) {
  const { snapToInterval, snapToOffsets, pagingEnabled } = list.props as {
    snapToInterval?: number
    snapToOffsets?: number[]
    pagingEnabled?: boolean
  }
  const exact = isIos ? (points: number) => points : toPixels
  const most = exact(longest(list))
  const interval = snapToInterval || (pagingEnabled && sizeOf(list)[length(list)])
  const target = exact(to)
  let places = [target]
  if (snapToOffsets?.length) places = snapToOffsets.map(exact)
  else if (interval) places = [Math.floor, Math.ceil].map(round => round(target / exact(interval)) * exact(interval))
  const ahead = speed && places.filter(place => (speed > 0 ? place >= target : place <= target))
  const nearest = (ahead && ahead.length ? ahead : places).reduce((best, place) =>
    Math.abs(place - target) < Math.abs(best - target) ? place : best,
  )
  const rest = Math.min(Math.max(0, nearest), most)
  return isIos ? onGrid(rest) : rest / screen.density
}

function report(list: View, name: string, more?: object) {
  const contentOffset = { ...offsetOf(list) }
  const sizes = { contentSize: sizeOf(contentOf(list)), layoutMeasurement: sizeOf(list) }
  tell(list, name, {
    contentOffset,
    ...sizes,
    contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
    zoomScale: 1,
    ...more,
  })
}

function moveTo(list: View, to: number) {
  const at = { ...offsetOf(list), [axis(list)]: onGrid(to) }
  if (at.x === offsetOf(list).x && at.y === offsetOf(list).y) return
  scrolled.set(list.tag, at)
  report(list, 'topScroll')
}

const nextFrame = () => new Promise(go => setTimeout(go, FRAME_MS))
/** Whoever turns a list by hand lets time go by. */
const byHand = () => pass(FRAME_MS)
/** The newest motion of a list ends the one before. */
const motions = new Map<number, object>()

/** Tells whether it got there. */
async function glide(list: View, to: number, wait: () => Promise<unknown>) {
  const motion = {}
  motions.set(list.tag, motion)
  const from = offsetOf(list)[axis(list)]
  for (let at = 1; at <= FRAMES; at++) {
    await wait()
    if (motions.get(list.tag) !== motion) return false
    moveTo(list, from + ((to - from) * at) / FRAMES)
  }
  return true
}

async function scrollTo(list: View, to: number, isAnimated: boolean) {
  // An iPhone goes where it is told, even past the end.
  const place = isIos ? to : Math.min(Math.max(0, to), longest(list))
  motions.delete(list.tag)
  if (!isAnimated) moveTo(list, place)
  else if (!(await glide(list, place, nextFrame))) return
  if (isIos) report(list, 'topMomentumScrollEnd')
}
commands.scrollTo = (list: View, x: number, y: number, isAnimated: boolean) =>
  void scrollTo(list, isSideways(list) ? x : y, isAnimated)
commands.scrollToEnd = (list: View, isAnimated: boolean) => void scrollTo(list, longest(list), isAnimated)

whenDrawn.push((_surface, views) => {
  for (const list of everyView(views).filter(isList)) {
    const { contentOffset } = list.props as { contentOffset?: { x: number; y: number } }
    if (contentOffset && !scrolled.has(list.tag)) scrolled.set(list.tag, contentOffset)
    // Android goes back when the content has become shorter.
    const most = longest(list)
    if (!isIos && offsetOf(list)[axis(list)] > most) setTimeout(moveTo, 0, list, most)
  }
})

/** A finger takes hold of a list. */
export function takeHold(list: View) {
  report(list, 'topScrollBeginDrag')
  const finger = {
    turnTo: (to: number) => glide(list, to, byHand),
    /** The system needs the finger for a gesture of its own. Android says nothing of it, and leaves the list where it is. */
    lose: async () => void (isIos && (await finger.letGo())),
    /** Slowly where it is, or with a flick that carries the list on. */
    async letGo(to = offsetOf(list)[axis(list)]) {
      const speed = Math.sign(to - offsetOf(list)[axis(list)])
      const rest = restOf(list, to, speed)
      const aim = isIos && { targetContentOffset: { ...offsetOf(list), [axis(list)]: rest } }
      report(list, 'topScrollEndDrag', { velocity: { x: 0, y: speed }, ...aim })
      if (rest === offsetOf(list)[axis(list)]) return
      report(list, 'topMomentumScrollBegin')
      if (await glide(list, rest, byHand)) report(list, 'topMomentumScrollEnd')
    },
  }
  return finger
}

/** A finger turns a list to a place, or flicks it there. */
export async function swipe(list: View, to: number, { isFlick = false } = {}) {
  const from = offsetOf(list)[axis(list)]
  const finger = takeHold(list)
  await finger.turnTo(isFlick ? from + (to - from) / 3 : to)
  await finger.letGo(isFlick ? to : undefined)
}
