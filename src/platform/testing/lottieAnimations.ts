import { AccessibilityInfo, Platform } from 'react-native'
import { viewCommands, getAllViews, surfaces, sendViewEvent, renderListeners, type View } from './viewTree'

// Simulates the native side of lottie-react-native. The phone plays animations by itself, and notifies JavaScript of
// their end.

type Play = { startedAt: number; end?: ReturnType<typeof setTimeout> }
const plays = new Map<number, Play>()

let skipsAnimations = false
/** The tags of `autoPlay` animations whose end was reported because motion is reduced. */
const reportedAutoPlays = new Set<number>()

/**
 * Turns on the phone's setting for reduced motion, and notifies the app. Android then skips Lottie animations that
 * start: it reports their end at once, even for loops. iOS still plays them.
 */
export function enableReducedMotion() {
  skipsAnimations = Platform.OS === 'android'
  jest.mocked(AccessibilityInfo.isReduceMotionEnabled).mockResolvedValue(true)
  const listeners = jest.mocked(AccessibilityInfo.addEventListener).mock.calls as [string, unknown][]
  for (const [event, listener] of listeners)
    if (event === 'reduceMotionChanged') (listener as (isReduced: boolean) => void)(true)
}

function getDurationMs({ props }: View) {
  const { ip, op, fr } = JSON.parse(props?.sourceJson as string) as Record<'ip' | 'op' | 'fr', number>
  return (((op - ip) / fr) * 1000) / Number(props?.speed)
}

/** Reports the end of an animation when it is due. A loop that is turned off ends with its current cycle. */
function scheduleEnd(animation: View, play: Play) {
  if (play.end || animation.props?.loop) return
  const duration = getDurationMs(animation)
  if (!Number.isFinite(duration)) return
  const remaining = duration - ((Date.now() - play.startedAt) % duration)
  play.end = setTimeout(() => {
    plays.delete(animation.tag)
    reportEnd(animation)
  }, remaining)
}

function reportEnd(animation: View) {
  const isMounted = [...surfaces.values()].flatMap(getAllViews).some(({ tag }) => tag === animation.tag)
  if (isMounted) sendViewEvent(animation, 'topAnimationFinish', { isCancelled: false })
}

const isAnimation = ({ name }: View) => name === 'LottieAnimationView'
function stop({ tag }: View) {
  clearTimeout(plays.get(tag)?.end)
  plays.delete(tag)
}

Object.assign(viewCommands, {
  play(animation: View) {
    if (!isAnimation(animation)) return
    if (skipsAnimations) return void setTimeout(reportEnd, 0, animation)
    stop(animation)
    const play = { startedAt: Date.now() }
    plays.set(animation.tag, play)
    scheduleEnd(animation, play)
  },
  reset: stop,
  pause: stop,
})

renderListeners.push((_surface, views) => {
  for (const animation of getAllViews(views).filter(isAnimation)) {
    const play = plays.get(animation.tag)
    if (play) scheduleEnd(animation, play)
    if (!skipsAnimations || !animation.props?.autoPlay || reportedAutoPlays.has(animation.tag)) continue
    reportedAutoPlays.add(animation.tag)
    setTimeout(reportEnd, 0, animation)
  }
})
