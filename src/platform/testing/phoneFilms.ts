import { AccessibilityInfo, Platform } from 'react-native'
import { commands, everyView, surfaces, tell, whenDrawn, type View } from './phoneTree'

// Animations that were drawn elsewhere. The phone plays them beside the script, which hears of their end.

type Play = { begun: number; end?: ReturnType<typeof setTimeout> }
const plays = new Map<number, Play>()

let isStill = false
/** Films that play by themselves, and have been told so once. */
const begun = new Set<number>()

/**
 * Somebody has told the phone to move nothing. Then an Android shows the end of each film at once, also of one that turns
 * for ever, and says so each time that it is to play. An iPhone leaves that to the app.
 */
export function stopMotion() {
  isStill = Platform.OS === 'android'
  jest.mocked(AccessibilityInfo.isReduceMotionEnabled).mockResolvedValue(true)
  const heard = jest.mocked(AccessibilityInfo.addEventListener).mock.calls as [string, unknown][]
  for (const [event, hear] of heard) if (event === 'reduceMotionChanged') (hear as (isReduced: boolean) => void)(true)
}

function lengthOf({ props }: View) {
  const { ip, op, fr } = JSON.parse(props?.sourceJson as string) as Record<'ip' | 'op' | 'fr', number>
  return (((op - ip) / fr) * 1000) / Number(props?.speed)
}

/** What turns for ever has an end as soon as it no longer does: that of the turn that it is in. */
function awaitEnd(film: View, play: Play) {
  if (play.end || film.props?.loop) return
  const length = lengthOf(film)
  if (!Number.isFinite(length)) return
  const left = length - ((Date.now() - play.begun) % length)
  play.end = setTimeout(() => {
    plays.delete(film.tag)
    tellEnd(film)
  }, left)
}

function tellEnd(film: View) {
  const isThere = [...surfaces.values()].flatMap(everyView).some(({ tag }) => tag === film.tag)
  if (isThere) tell(film, 'topAnimationFinish', { isCancelled: false })
}

const isFilm = ({ name }: View) => name === 'LottieAnimationView'
function stop({ tag }: View) {
  clearTimeout(plays.get(tag)?.end)
  plays.delete(tag)
}

Object.assign(commands, {
  play(film: View) {
    if (!isFilm(film)) return
    if (isStill) return void setTimeout(tellEnd, 0, film)
    stop(film)
    const play = { begun: Date.now() }
    plays.set(film.tag, play)
    awaitEnd(film, play)
  },
  reset: stop,
  pause: stop,
})

whenDrawn.push((_surface, views) => {
  for (const film of everyView(views).filter(isFilm)) {
    const play = plays.get(film.tag)
    if (play) awaitEnd(film, play)
    if (!isStill || !film.props?.autoPlay || begun.has(film.tag)) continue
    begun.add(film.tag)
    setTimeout(tellEnd, 0, film)
  }
})
