import { useEffect, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import type { Video as PhoneVideo } from './Video'

/** Shows a video that plays once, muted and without controls. */
export const Video: typeof PhoneVideo = ({ ref, source, isPaused = false, onLoad, onEnd, style }) => {
  const video = useRef<HTMLVideoElement>(null)
  // The browser rejects the promise if the video is paused before its first frame.
  const play = () => void video.current?.play().catch(() => undefined)
  useEffect(() => {
    if (isPaused) video.current?.pause()
    else play()
  }, [isPaused])
  useImperativeHandle(ref, () => ({
    rewind() {
      video.current!.currentTime = 0
      if (!isPaused) play()
    },
  }))
  return (
    <View style={style}>
      <video
        ref={video}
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
