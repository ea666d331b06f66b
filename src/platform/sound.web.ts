import type { Sound } from './sound'

/** Creates a sound and starts to load it. Call `release` when it is no longer needed. */
export function createSound(address: string): Sound {
  const audio = new Audio(address)
  audio.preload = 'auto'
  let whenEnded: ((success: boolean) => void) | undefined
  const end = (success: boolean) => {
    const callback = whenEnded
    whenEnded = undefined
    callback?.(success)
  }
  audio.addEventListener('ended', () => end(true))
  audio.addEventListener('error', () => end(false))

  return {
    isLoaded: () => audio.readyState >= HTMLMediaElement.HAVE_FUTURE_DATA,
    hasFailed: () => audio.error !== null,
    isPlaying: () => !audio.paused && !audio.ended,
    duration: () => (Number.isFinite(audio.duration) ? audio.duration : -1),
    position: async () => audio.currentTime,
    seek(seconds) {
      audio.currentTime = seconds
    },
    play(onEnd) {
      whenEnded = onEnd
      audio.play().catch(() => end(false))
    },
    pause: () => audio.pause(),
    stop() {
      audio.pause()
      audio.currentTime = 0
    },
    release() {
      audio.pause()
      // Without a source the browser frees the memory of the recording.
      audio.removeAttribute('src')
      audio.load()
    },
  }
}
