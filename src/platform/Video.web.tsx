import { useEffect, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import type { Video as PhoneVideo } from './Video'

export const Video: typeof PhoneVideo = ({ ref, source, isPaused = false, onLoad, onEnd, style }) => {
  const film = useRef<HTMLVideoElement>(null)
  // A pause that comes before the first picture ends the request to play.
  const play = () => void film.current?.play().catch(() => undefined)
  useEffect(() => {
    if (isPaused) film.current?.pause()
    else play()
  }, [isPaused])
  useImperativeHandle(ref, () => ({
    rewind() {
      film.current!.currentTime = 0
      if (!isPaused) play()
    },
  }))
  return (
    <View style={style}>
      <video
        ref={film}
        src={source as string}
        muted
        playsInline
        onLoadedData={onLoad}
        onEnded={onEnd}
        style={{ width: '100%', height: '100%', objectFit: 'contain' }}
      />
    </View>
  )
}
