// The native side of expo-audio.

type Status = { error?: string | null; didJustFinish?: boolean }

class AudioPlayer extends globalThis.expo.SharedObject<{ playbackStatusUpdate(status: Status): void }> {
  static latest: AudioPlayer
  duration = 0
  currentTime = 0
  playing = false
  /** Both systems leave out what went wrong; only the event has it. */
  currentStatus = { error: null }
  constructor() {
    super()
    AudioPlayer.latest = this
  }
  play() {
    this.playing = true
  }
  pause() {
    this.playing = false
  }
  /** Only takes it off the list of the players that the phone pauses. */
  remove() {}
  async seekTo(seconds: number) {
    this.currentTime = seconds
  }
  replace() {}
  setPlaybackRate() {}
}

/** What happens to the sound that was created last. */
export const soundSays = (status: Status) => AudioPlayer.latest.emit('playbackStatusUpdate', status)
export const latestSound = () => AudioPlayer.latest

export const ExpoAudio = {
  AudioPlayer,
  AudioRecorder: class {
    prepareToRecordAsync() {}
  },
  setAudioModeAsync: async () => {},
}
