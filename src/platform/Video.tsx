import { useVideoPlayer, VideoView } from 'expo-video'
import { useEffect, useImperativeHandle, useRef, type Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export type VideoHandle = { /** Back to the beginning. It plays on if it plays. */ rewind(): void }
export type VideoProps = {
  ref?: Ref<VideoHandle>
  /** What an import of an ".mp4" file gives. Another video needs another `key`. */
  source: VideoFile
  isPaused?: boolean
  onLoad?: () => void
  onEnd?: () => void
  style?: StyleProp<ViewStyle>
}

/** A silent film without controls, shown whole, that plays once. */
export function Video({ ref, source, isPaused = false, onLoad, onEnd, style }: VideoProps) {
  const player = useVideoPlayer(source, film => {
    film.muted = true
    // Whoever listens to music goes on doing so.
    film.audioMixingMode = 'mixWithOthers'
  })
  const listeners = useRef({ onLoad, onEnd })
  listeners.current = { onLoad, onEnd }

  useEffect(() => {
    const tellLoaded = ({ status }: Pick<typeof player, 'status'>) => {
      if (status !== 'readyToPlay') return
      loading.remove()
      listeners.current.onLoad?.()
    }
    const loading = player.addListener('statusChange', tellLoaded)
    // A film from the app's own files may be there before anybody listens.
    tellLoaded(player)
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
