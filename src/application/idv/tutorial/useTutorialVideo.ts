import { useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { appState } from '@/platform/appState'
import type { VideoHandle } from '@/platform/Video'

const SECONDS = 10

/**
 * Returns the state and the controls of a tutorial video, and the props for its player as `video`. `secondsLeft` counts
 * down from 10 to 0, but not while the video is paused or the app is in the background. When the app returns to the
 * foreground, the video plays from the start.
 */
export function useTutorialVideo(video: VideoFile) {
  const player = useRef<VideoHandle>(null)
  const [playback, setPlayback] = useState({ source: video, times: 1 })
  const [secondsLeft, setSecondsLeft] = useState(SECONDS)
  const [isLoaded, setLoaded] = useState(false)
  const [isPaused, setPaused] = useState(false)
  const [isEnded, setEnded] = useState(false)
  const isFocused = useIsFocused()

  /** Loads the video again, and restarts the countdown. */
  const restart = useCallback(() => {
    setPlayback(({ times }) => ({ source: video, times: times + 1 }))
    setSecondsLeft(SECONDS)
    setLoaded(false)
    setEnded(false)
    setPaused(false)
  }, [video])
  if (playback.source !== video) restart()

  const isCounting = secondsLeft > 0 && !isPaused
  useEffect(() => {
    if (!isCounting) return
    const timer = setInterval(() => appState.current() === 'active' && setSecondsLeft(seconds => seconds - 1), 1000)
    return () => clearInterval(timer)
  }, [isCounting, playback])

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
    secondsLeft,
    isPaused,
    pause: useCallback(() => setPaused(true), []),
    play: useCallback(() => setPaused(false), []),
    playFromStart,
    /** Pauses or continues the video. If it has ended, it starts again, and so does the countdown if that is over. */
    togglePause() {
      if (!isPaused) return setPaused(true)
      if (!isEnded) return setPaused(false)
      if (secondsLeft === 0) setSecondsLeft(SECONDS)
      playFromStart()
    },
    /** Plays the video from the start. Does nothing until it has loaded. */
    replay: () => isLoaded && playFromStart(),
    restart,
    /** Changes with each `restart`. As the player's `key`, it makes the video load again. */
    playCount: playback.times,
    video: {
      ref: player,
      source: video,
      isPaused,
      onLoad: () => setLoaded(true),
      onEnd() {
        setEnded(true)
        setPaused(true)
      },
    },
  }
}
