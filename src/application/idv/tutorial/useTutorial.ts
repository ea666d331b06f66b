import { useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { appState } from '@/platform/appState'
import type { VideoHandle } from '@/platform/Video'

const SECONDS = 10

/**
 * Controls a tutorial video. `left` is the number of seconds until the tutorial's button can be pressed. The countdown
 * stops while the video is paused or the app is in the background.
 */
export function useTutorial(film: VideoFile) {
  const player = useRef<VideoHandle>(null)
  const [shown, setShown] = useState({ film, times: 1 })
  const [left, setLeft] = useState(SECONDS)
  const [isLoaded, setLoaded] = useState(false)
  const [isPaused, setPaused] = useState(false)
  const [isEnded, setEnded] = useState(false)
  const isFocused = useIsFocused()

  /** Loads the video again, and restarts the countdown. */
  const restart = useCallback(() => {
    setShown(({ times }) => ({ film, times: times + 1 }))
    setLeft(SECONDS)
    setLoaded(false)
    setEnded(false)
    setPaused(false)
  }, [film])
  if (shown.film !== film) restart()

  const isCounting = left > 0 && !isPaused
  useEffect(() => {
    if (!isCounting) return
    const timer = setInterval(() => appState.current() === 'active' && setLeft(seconds => seconds - 1), 1000)
    return () => clearInterval(timer)
  }, [isCounting, shown])

  const playFromStart = useCallback(() => {
    player.current?.rewind()
    setEnded(false)
    setPaused(false)
  }, [])
  useEffect(
    () => (isFocused ? appState.onChange(phase => phase === 'active' && playFromStart()) : undefined),
    [isFocused, playFromStart],
  )

  return {
    left,
    isPaused,
    pause: useCallback(() => setPaused(true), []),
    play: useCallback(() => setPaused(false), []),
    playFromStart,
    /** Pauses or continues the video. If it has ended, it starts again, and so does the countdown if that is over. */
    toggle() {
      if (!isPaused) return setPaused(true)
      if (!isEnded) return setPaused(false)
      if (left === 0) setLeft(SECONDS)
      playFromStart()
    },
    reload: () => isLoaded && playFromStart(),
    restart,
    timesShown: shown.times,
    video: {
      ref: player,
      source: film,
      isPaused,
      onLoad: () => setLoaded(true),
      onEnd() {
        setEnded(true)
        setPaused(true)
      },
    },
  }
}
