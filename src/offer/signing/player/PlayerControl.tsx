import { memo, useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { View } from 'react-native'
import type { RecordedAgreement } from '@/offer/signing/agreementProgress'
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
  /** True for a loan that was applied for online, false for a branch loan. */
  isSTL: boolean
  agreementName: RecordedAgreement
  /** Enables the slider and the replay button. */
  allowControl?: boolean
  /** The panel with the buttons is open. */
  isOpen: boolean
  setIsOpen: (isOpen: boolean) => void
  /** The position at which to start. All times are in seconds. */
  startSeconds?: number
  /** Called with the length of the recording when it changes. Not above 0 while unknown. */
  setAudioDuration?: (duration: number) => void
  /** Called when the position or the length changes. */
  onPlaying?: (position: number, duration: number) => void
  /** Called with each new position above 0. */
  setCurrentTime?: (position: number) => void
  onAudioEnd?: () => void
  /** Called with whether the recording can't be played. */
  setHasFailed?: (hasFailed: boolean) => void
  /** Called by the button that loads the recording again. Without it, a failure shows no message. */
  onRetry?: () => void
  /** The recording that the methods of `ref` read and stop. */
  audioInstance?: Sound
  ref?: Ref<PlayerHandle>
}

/** Plays the recording of an agreement, and reports its progress. */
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
