import { useVideoPlayer, VideoView } from 'expo-video'
import { useEffect, useImperativeHandle, useRef, type Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export type VideoHandle = { /** Goes back to the beginning, and plays from there unless `isPaused`. */ rewind(): void }
export type VideoProps = {
  ref?: Ref<VideoHandle>
  /** The import of an ".mp4" file. To show another video, give the component another `key` as well. */
  source: VideoFile
  isPaused?: boolean
  onLoad?: () => void
  onEnd?: () => void
  style?: StyleProp<ViewStyle>
}

/** Shows a video that plays once, muted and without controls. */
export function Video({ ref, source, isPaused = false, onLoad, onEnd, style }: VideoProps) {
  const player = useVideoPlayer(source, film => {
    film.muted = true
    // Music from other apps plays on.
    film.audioMixingMode = 'mixWithOthers'
  })
  const listeners = useRef({ onLoad, onEnd })
  listeners.current = { onLoad, onEnd }

  useEffect(() => {
    const reportLoaded = ({ status }: Pick<typeof player, 'status'>) => {
      if (status !== 'readyToPlay') return
      loading.remove()
      listeners.current.onLoad?.()
    }
    const loading = player.addListener('statusChange', reportLoaded)
    // A video that is part of the app may have loaded before the listener was added.
    reportLoaded(player)
    const ending = player.addListener('playToEnd', () => listeners.current.onEnd?.())
    return () => {
      loading.remove()
      ending.remove()
    }
  }, [player])
  useEffect(() => {
    if (isPaused) player.pause()
    else player.play()
  }, [player, isPaused])
  useImperativeHandle(ref, () => ({
    rewind() {
      player.currentTime = 0
      if (!isPaused) player.play()
    },
  }))

  return <VideoView player={player} nativeControls={false} contentFit="contain" style={style} />
}
