import { Platform } from 'react-native'
import { phone } from '../simulatedPhone'
import { fetchBytes, readFile } from './fileModules'

// Simulates the native side of expo-audio and expo-keep-awake.

const isIos = Platform.OS === 'ios'

/** How the content of recordings starts, and how the names of their files end. */
const AUDIO_FORMATS: [start: RegExp, ending: string][] = [
  [/^RIFF/, '.wav'],
  [/^.{4}ftyp/s, '.m4a'],
  [/^\xff[\xf0\xf1\xf8\xf9]/, '.aac'],
  [/^(ID3|\xff[\xf2-\xf7\xfa-\xff])/, '.mp3'],
]
const getFileEnding = (bytes?: Buffer) =>
  AUDIO_FORMATS.find(([start]) => bytes && start.test(bytes.toString('latin1')))?.[1]

/**
 * Returns whether the phone can play a recording. Android only looks at the content. iOS also needs the right file
 * ending, or from a server an audio type and an answer to requests for a part.
 */
async function canPlay(url: string) {
  if (url.startsWith('file:')) {
    const ending = getFileEnding(readFile(url))
    return !!ending && (!isIos || url.endsWith(ending))
  }
  const { status, type, bytes } = await fetchBytes(url, { range: 'bytes=0-' })
  return status < 300 && !!getFileEnding(bytes) && (!isIos || (status === 206 && type.startsWith('audio/')))
}

type Status = { error?: string | null; didJustFinish?: boolean; isLoaded?: boolean }

/** How long each recording is. */
const SECONDS = 60

/** The phone pauses all players while the app is in the background, and then lets them play on. */
const players = new Set<AudioPlayer>()
phone.on('phase', phase => players.forEach(player => player.onPhaseChange(phase)))

class AudioPlayer extends globalThis.expo.SharedObject<{ playbackStatusUpdate(status: Status): void }> {
  static latest: AudioPlayer
  duration = 0
  currentTime = 0
  playing = false
  /** Both systems leave the error out here, and only report it by the event. */
  currentStatus = { error: null }
  #isPausedByPhone = false
  constructor(source: { uri: string } | null) {
    super()
    AudioPlayer.latest = this
    players.add(this)
    if (source) void this.#load(source.uri)
  }
  async #load(address: string) {
    const isGood = await canPlay(address).catch(() => false)
    if (isGood) this.duration = SECONDS
    this.emit('playbackStatusUpdate', isGood ? { isLoaded: true } : { error: 'Cannot open' })
  }
  /** Android says that a recording isn't loaded once it has been played to its end. */
  get isLoaded() {
    return this.duration > 0 && (isIos || this.currentTime < this.duration)
  }
  play() {
    // A recording that has ended stays at its end.
    this.playing = this.currentTime < this.duration
  }
  pause() {
    this.playing = false
  }
  /** Doesn't stop the player. The phone only stops pausing it in the background. */
  remove() {
    players.delete(this)
  }
  onPhaseChange(phase: 'active' | 'background') {
    if (phase === 'active' && this.#isPausedByPhone) this.play()
    this.#isPausedByPhone = phase === 'background' && this.playing
    if (this.#isPausedByPhone) this.pause()
  }
  async seekTo(seconds: number) {
    this.currentTime = seconds
  }
  /** A new recording starts at its beginning. */
  replace({ uri }: { uri: string }) {
    Object.assign(this, { duration: 0, currentTime: 0, playing: false })
    void this.#load(uri)
  }
  setPlaybackRate() {}
  /** Lets this many seconds of the recording pass, if it is playing. */
  playFor(seconds: number) {
    if (!this.playing) return
    this.currentTime = Math.min(this.duration, this.currentTime + seconds)
    if (this.currentTime < this.duration) return
    this.playing = false
    this.emit('playbackStatusUpdate', { didJustFinish: true })
  }
}

/** Returns the native player that was created last. */
export const getLatestPlayer = () => AudioPlayer.latest
/**
 * Moves all players that are playing forward by this many seconds, as when the user listens. Takes no time on the
 * clock. Each recording is 60 seconds long.
 */
export const playAudioFor = (seconds: number) => players.forEach(player => player.playFor(seconds))

/**
 * How sounds are played now. `isForced`: by the loudspeaker, even if earphones are plugged in. `ignoresSilence`: even
 * if the phone is muted, which iOS only does if the app asks for it.
 */
export const loudspeaker = { isForced: false, ignoresSilence: !isIos }

type Mode = { playsInSilentMode?: boolean; shouldRouteThroughEarpiece?: boolean }

const ExpoAudio = {
  AudioPlayer,
  AudioRecorder: class {
    prepareToRecordAsync() {}
  },
  async setAudioModeAsync({ playsInSilentMode, shouldRouteThroughEarpiece }: Mode) {
    loudspeaker.ignoresSilence = playsInSilentMode ?? !isIos
    // Unless the app wants the earpiece, Android uses the loudspeaker, even if earphones are plugged in.
    if (!isIos) loudspeaker.isForced = !shouldRouteThroughEarpiece
  },
}

const activeTags = new Set<string>()
/**
 * Whether the app has a window. Android keeps the screen on for a window, and fails without one while JavaScript runs
 * on.
 */
let hasWindow = true

/**
 * Simulates that Android closes the app's window while JavaScript runs on, as when the user swipes the app away and
 * soon returns. The phone may then sleep. Until `reopenAppWindow`, the app's calls to keep the phone awake, or to stop
 * that, fail. What is rendered stays. Does nothing on iOS, which ends the app at once.
 */
export function closeAppWindow() {
  if (isIos) return
  hasWindow = false
  phone.isKeptAwake = false
}
/**
 * Ends the effect of `closeAppWindow`: the app can keep the phone awake again. If it did so before, it must call
 * `deactivate` first.
 */
export const reopenAppWindow = () => void (hasWindow = true)

const ExpoKeepAwake = {
  async activate(reason: string) {
    if (!hasWindow) throw new Error('The current activity is no longer available')
    if (!activeTags.size) phone.isKeptAwake = true
    activeTags.add(reason)
  },
  async deactivate(reason: string) {
    if (!hasWindow) throw new Error('The current activity is no longer available')
    activeTags.delete(reason)
    if (!activeTags.size) phone.isKeptAwake = false
  },
}

export const audioModules = { ExpoAudio, ExpoKeepAwake }
