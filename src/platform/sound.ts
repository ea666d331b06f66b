import { createAudioPlayer, setAudioModeAsync } from 'expo-audio'

export type Sound = {
  isLoaded(): boolean
  hasFailed(): boolean
  isPlaying(): boolean
  /** In seconds; negative while unknown. */
  duration(): number
  position(): Promise<number>
  seek(seconds: number): void
  play(onEnd?: (success: boolean) => void): void
  pause(): void
  /** Back to the beginning. */
  stop(): void
  release(): void
}

let isPrepared = false

/** Starts loading at once. Sounds are heard in silent mode too. */
export function createSound(address: string): Sound {
  if (!isPrepared) void setAudioModeAsync({ playsInSilentMode: true }).catch(() => {})
  isPrepared = true

  const player = createAudioPlayer(address)
  let hasFailed = false
  let whenEnded: ((success: boolean) => void) | undefined
  const end = (success: boolean) => {
    const callback = whenEnded
    whenEnded = undefined
    callback?.(success)
  }
  player.addListener('playbackStatusUpdate', ({ didJustFinish, error }) => {
    // The player itself doesn't remember it.
    if (error) hasFailed = true
    if (error || didJustFinish) end(!error)
  })

  return {
    isLoaded: () => player.isLoaded,
    hasFailed: () => hasFailed,
    isPlaying: () => player.playing,
    duration: () => player.duration || -1,
    position: async () => player.currentTime,
    seek: seconds => void player.seekTo(seconds),
    async play(onEnd) {
      whenEnded = onEnd
      // A sound that was heard to its end stays there.
      if (player.duration && player.currentTime >= player.duration) await player.seekTo(0)
      player.play()
    },
    pause: () => player.pause(),
    stop() {
      player.pause()
      void player.seekTo(0)
    },
    release() {
      // Removed alone, it would be heard until the memory is tidied up.
      player.pause()
      player.remove()
    },
  }
}
