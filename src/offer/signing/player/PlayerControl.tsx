import { memo, useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { View } from 'react-native'
import type { SpokenAgreement } from '@/offer/signing/agreement'
import type { Sound } from '@/platform/sound'
import { VideoDropDown } from '@/ui/media/VideoDropDown'
import { PlayerFailure } from './PlayerFailure'
import { PlayerProgress } from './PlayerProgress'
import { useSoundPlayer } from './useSoundPlayer'

type PlayerHandle = {
  stopAudioSound(): void
  getCurrentSeconds(callback: (seconds: number) => void): void
  playAudio(): void
  pauseAudio(): void
}

type PlayerControlProps = {
  /** Whether the loan was applied for online. Others are a branch's. */
  isSTL: boolean
  agreementName: SpokenAgreement
  /** The listener may choose what to hear: the slider and the replay work. */
  allowControl?: boolean
  /** Whether the controls hang open. */
  isOpen: boolean
  setIsOpen: (isOpen: boolean) => void
  /** In seconds, as are all times: where to go on. */
  startSeconds?: number
  setAudioDuration?: (duration: number) => void
  onPlaying?: (position: number, duration: number) => void
  setCurrentTime?: (position: number) => void
  onAudioEnd?: () => void
  setHasFailed?: (hasFailed: boolean) => void
  /** Loads the recording anew. Offered when it can't be had. */
  onRetry?: () => void
  /** The recording, while its screen is looked at. */
  audioInstance?: Sound
  ref?: Ref<PlayerHandle>
}

/** Reads an agreement out, and tells its host how much was heard. */
export const PlayerControl = memo(function PlayerControl({
  isSTL,
  agreementName,
  allowControl = true,
  isOpen,
  setIsOpen,
  startSeconds,
  setAudioDuration,
  onPlaying,
  setCurrentTime,
  onAudioEnd,
  setHasFailed,
  onRetry,
  audioInstance,
  ref,
}: PlayerControlProps) {
  const [isUIReady, setIsUIReady] = useState(false)
  const player = useSoundPlayer({ isSTL, agreementName, startSeconds, onEnd: onAudioEnd, isUIReady })
  const { playSeconds, duration, hasFailed } = player

  const host = useRef({ setAudioDuration, onPlaying, setCurrentTime, setHasFailed })
  useEffect(() => void (host.current = { setAudioDuration, onPlaying, setCurrentTime, setHasFailed }))
  useEffect(() => void host.current.setAudioDuration?.(duration), [duration])
  useEffect(() => void host.current.onPlaying?.(playSeconds, duration), [playSeconds, duration])
  useEffect(() => {
    if (playSeconds > 0) host.current.setCurrentTime?.(playSeconds)
  }, [playSeconds])
  useEffect(() => void host.current.setHasFailed?.(hasFailed), [hasFailed])

  useImperativeHandle(ref, () => ({
    stopAudioSound: () => audioInstance?.stop(),
    getCurrentSeconds: callback => void audioInstance?.position().then(callback),
    playAudio: player.play,
    pauseAudio: player.pause,
  }))

  return (
    <View pointerEvents="box-none" onLayout={() => setIsUIReady(true)}>
      {hasFailed && onRetry ? (
        <PlayerFailure onRetry={onRetry} />
      ) : (
        <>
          <PlayerProgress {...player} disabled={!allowControl} />
          <VideoDropDown
            isOpen={isOpen}
            setIsOpen={setIsOpen}
            playing={player.playing}
            playPause={player.playPause}
            reload={player.restart}
            allowReload={allowControl}
          />
        </>
      )}
    </View>
  )
})
