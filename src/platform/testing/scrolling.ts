import { Platform } from 'react-native'
import { getFrameOnScreen, screen, scrollOffsets } from './layout'
import { advanceTime } from './timeAndAnimations'
import { viewCommands, getAllViews, sendViewEvent, renderListeners, surfaces, type View } from './viewTree'

// Simulates lists as phones scroll them: natively, while JavaScript is notified of each frame.

const isIos = Platform.OS === 'ios'
const FRAME_MS = 16
const FRAMES = 12

/** Returns whether a native view scrolls. Lists are such views too. */
export const isScrollView = ({ name }: View) => /ScrollView$/.test(name)
/** Returns the lists and other scroll views around a view, the outermost first. */
export const getListsAround = ({ tag }: View) =>
  [...surfaces.values()]
    .flatMap(getAllViews)
    .filter(list => isScrollView(list) && getAllViews(list.children).some(inner => inner.tag === tag))
const axisOf = (list: View) => (isHorizontal(list) ? 'x' : 'y')
const sizeKeyOf = (list: View) => (isHorizontal(list) ? 'width' : 'height')
/** Returns how far a list is scrolled, in points. */
export const getScrollOffset = (list: View) => scrollOffsets.get(list.tag) ?? { x: 0, y: 0 }
const contentOf = (list: View) => list.children.find(({ name }) => /RCTScrollContentView|View/.test(name)) ?? list
const sizeOf = (view: View) => {
  const { width, height } = getFrameOnScreen(view, false)
  return { width, height }
}
/**
 * Returns whether a list scrolls horizontally. On iOS only the size of the content shows this, so the result is false
 * if the content fits.
 */
export function isHorizontal(list: View) {
  if (!isIos) return list.name === 'AndroidHorizontalScrollView'
  const [room, content] = [sizeOf(list), sizeOf(contentOf(list))]
  return content.width - room.width > Math.max(0, content.height - room.height)
}
/** Returns how far a list can be scrolled in its direction, in points. 0 if its content fits. */
export const getMaxScrollOffset = (list: View) =>
  Math.max(0, sizeOf(contentOf(list))[sizeKeyOf(list)] - sizeOf(list)[sizeKeyOf(list)])

/** Android calculates in whole pixels, and cuts off the fractions of values from the app. */
const toPixels = (points: number) => Math.trunc(points * screen.density)
const toWholePixels = (points: number) => Math.round(points * screen.density) / screen.density

/**
 * Returns where a list comes to rest that moves towards `to`. `speed` is 0 if the finger stopped before it was lifted.
 */
function getRestingOffset(list: View, to: number, speed: number) {
  const { snapToInterval, snapToOffsets, pagingEnabled } = list.props as {
    snapToInterval?: number
    snapToOffsets?: number[]
    pagingEnabled?: boolean
  }
  const toNativeUnits = isIos ? (points: number) => points : toPixels
  const maxOffset = toNativeUnits(getMaxScrollOffset(list))
  const interval = snapToInterval || (pagingEnabled && sizeOf(list)[sizeKeyOf(list)])
  const target = toNativeUnits(to)
  let candidates = [target]
  if (snapToOffsets?.length) candidates = snapToOffsets.map(toNativeUnits)
  else if (interval)
    candidates = [Math.floor, Math.ceil].map(round => round(target / toNativeUnits(interval)) * toNativeUnits(interval))
  const inDirection = speed && candidates.filter(place => (speed > 0 ? place >= target : place <= target))
  const nearest = (inDirection && inDirection.length ? inDirection : candidates).reduce((best, place) =>
    Math.abs(place - target) < Math.abs(best - target) ? place : best,
  )
  const restingOffset = Math.min(Math.max(0, nearest), maxOffset)
  return isIos ? toWholePixels(restingOffset) : restingOffset / screen.density
}

function report(list: View, name: string, more?: object) {
  const contentOffset = { ...getScrollOffset(list) }
  const sizes = { contentSize: sizeOf(contentOf(list)), layoutMeasurement: sizeOf(list) }
  sendViewEvent(list, name, {
    contentOffset,
    ...sizes,
    contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
    zoomScale: 1,
    ...more,
  })
}

function setOffset(list: View, to: number) {
  const at = { ...getScrollOffset(list), [axisOf(list)]: toWholePixels(to) }
  if (at.x === getScrollOffset(list).x && at.y === getScrollOffset(list).y) return
  scrollOffsets.set(list.tag, at)
  report(list, 'topScroll')
}

const nextFrame = () => new Promise(go => setTimeout(go, FRAME_MS))
/** Waits for the next frame, and lets the time of a fake clock pass too. `nextFrame` leaves that to the test. */
const nextDragFrame = () => advanceTime(FRAME_MS)
/** The current movement of each list, by the tag of its view. A new one replaces it. */
const currentMotions = new Map<number, object>()

/** Scrolls a list in several frames. Returns false if another movement has replaced this one. */
async function animateTo(list: View, to: number, wait: () => Promise<unknown>) {
  const motion = {}
  currentMotions.set(list.tag, motion)
  const from = getScrollOffset(list)[axisOf(list)]
  for (let at = 1; at <= FRAMES; at++) {
    await wait()
    if (currentMotions.get(list.tag) !== motion) return false
    setOffset(list, from + ((to - from) * at) / FRAMES)
  }
  return true
}

async function scrollTo(list: View, to: number, isAnimated: boolean) {
  // iOS scrolls where it is told, even past the end.
  const place = isIos ? to : Math.min(Math.max(0, to), getMaxScrollOffset(list))
  currentMotions.delete(list.tag)
  if (!isAnimated) setOffset(list, place)
  else if (!(await animateTo(list, place, nextFrame))) return
  if (isIos) report(list, 'topMomentumScrollEnd')
}
viewCommands.scrollTo = (list: View, x: number, y: number, isAnimated: boolean) =>
  void scrollTo(list, isHorizontal(list) ? x : y, isAnimated)
viewCommands.scrollToEnd = (list: View, isAnimated: boolean) =>
  void scrollTo(list, getMaxScrollOffset(list), isAnimated)

renderListeners.push((_surface, views) => {
  for (const list of getAllViews(views).filter(isScrollView)) {
    const { contentOffset } = list.props as { contentOffset?: { x: number; y: number } }
    if (contentOffset && !scrollOffsets.has(list.tag)) scrollOffsets.set(list.tag, contentOffset)
    // Android scrolls back when the content has become shorter.
    const most = getMaxScrollOffset(list)
    if (!isIos && getScrollOffset(list)[axisOf(list)] > most) setTimeout(setOffset, 0, list, most)
  }
})

/**
 * Starts to drag a list with a finger. Returns functions to drag on, to lift the finger, and to cancel the drag. All
 * offsets are in points.
 */
export function startScrollDrag(list: View) {
  report(list, 'topScrollBeginDrag')
  const finger = {
    /** Drags the list to this offset. Resolves to false if another movement has replaced this one. */
    dragTo: (to: number) => animateTo(list, to, nextDragFrame),
    /**
     * The phone needs the finger for a gesture of its own. iOS then ends the drag as usual. Android reports nothing,
     * and leaves the list where it is.
     */
    cancel: async () => void (isIos && (await finger.release())),
    /** Lifts the finger. With `to`, the list moves on to this offset, as after a flick. */
    async release(to = getScrollOffset(list)[axisOf(list)]) {
      const speed = Math.sign(to - getScrollOffset(list)[axisOf(list)])
      const rest = getRestingOffset(list, to, speed)
      const aim = isIos && { targetContentOffset: { ...getScrollOffset(list), [axisOf(list)]: rest } }
      report(list, 'topScrollEndDrag', { velocity: { x: 0, y: speed }, ...aim })
      if (rest === getScrollOffset(list)[axisOf(list)]) return
      report(list, 'topMomentumScrollBegin')
      if (await animateTo(list, rest, nextDragFrame)) report(list, 'topMomentumScrollEnd')
    },
  }
  return finger
}

/**
 * Drags a list to this offset, in points, and waits until it rests. A list with pages or snap points may come to rest
 * beside the offset. With `isFlick` the finger is lifted after a third of the way, and the list moves on to the offset
 * by itself.
 */
export async function swipeTo(list: View, offset: number, { isFlick = false } = {}) {
  const from = getScrollOffset(list)[axisOf(list)]
  const finger = startScrollDrag(list)
  await finger.dragTo(isFlick ? from + (offset - from) / 3 : offset)
  await finger.release(isFlick ? offset : undefined)
}
