import { Platform } from 'react-native'
import { phone } from '../pretendedPhone'
import { ask, readFile } from './phoneFiles'

// The native side of expo-audio and expo-keep-awake.

const isIos = Platform.OS === 'ios'

/** How recordings begin, and what the name of such a file ends in. */
const KINDS: [start: RegExp, ending: string][] = [
  [/^RIFF/, '.wav'],
  [/^.{4}ftyp/s, '.m4a'],
  [/^\xff[\xf0\xf1\xf8\xf9]/, '.aac'],
  [/^(ID3|\xff[\xf2-\xf7\xfa-\xff])/, '.mp3'],
]
const endingOf = (bytes?: Buffer) => KINDS.find(([start]) => bytes && start.test(bytes.toString('latin1')))?.[1]

/**
 * Android looks into a recording. An iPhone goes by what it is called: the ending of a file, or the type that a server
 * names, which must also send the part that is asked for.
 */
async function canPlay(address: string) {
  if (address.startsWith('file:')) {
    const ending = endingOf(readFile(address))
    return !!ending && (!isIos || address.endsWith(ending))
  }
  const { status, type, bytes } = await ask(address, { range: 'bytes=0-' })
  return status < 300 && !!endingOf(bytes) && (!isIos || (status === 206 && type.startsWith('audio/')))
}

type Status = { error?: string | null; didJustFinish?: boolean; isLoaded?: boolean }

/** Each recording lasts a minute. */
const SECONDS = 60

/** The phone pauses them while the app is left, and lets them go on by itself when it comes back. */
const players = new Set<AudioPlayer>()
phone.on('phase', phase => players.forEach(player => player.follow(phase)))

class AudioPlayer extends globalThis.expo.SharedObject<{ playbackStatusUpdate(status: Status): void }> {
  static latest: AudioPlayer
  duration = 0
  currentTime = 0
  playing = false
  /** Both systems leave out what went wrong; only the event has it. */
  currentStatus = { error: null }
  #isHeldBack = false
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
  /** Android has nothing loaded any more once it has come to the end. */
  get isLoaded() {
    return this.duration > 0 && (isIos || this.currentTime < this.duration)
  }
  play() {
    // At its end a recording stays there.
    this.playing = this.currentTime < this.duration
  }
  pause() {
    this.playing = false
  }
  /** Only takes it off the list of the players that the phone pauses. */
  remove() {
    players.delete(this)
  }
  follow(phase: 'active' | 'background') {
    if (phase === 'active' && this.#isHeldBack) this.play()
    this.#isHeldBack = phase === 'background' && this.playing
    if (this.#isHeldBack) this.pause()
  }
  async seekTo(seconds: number) {
    this.currentTime = seconds
  }
  /** Another recording begins at its beginning. */
  replace({ uri }: { uri: string }) {
    Object.assign(this, { duration: 0, currentTime: 0, playing: false })
    void this.#load(uri)
  }
  setPlaybackRate() {}
  /** Somebody listens for so long. */
  goOn(seconds: number) {
    if (!this.playing) return
    this.currentTime = Math.min(this.duration, this.currentTime + seconds)
    if (this.currentTime < this.duration) return
    this.playing = false
    this.emit('playbackStatusUpdate', { didJustFinish: true })
  }
}

/** What happens to the sound that was created last. */
export const soundSays = (status: Status) => AudioPlayer.latest.emit('playbackStatusUpdate', status)
export const latestSound = () => AudioPlayer.latest
/** Somebody listens for so long to whatever plays. */
export const listen = (seconds: number) => players.forEach(player => player.goOn(seconds))
/** How far the recording is that plays, if one does. */
export const heardNow = () => [...players].find(({ playing }) => playing)?.currentTime

/** Where sounds are heard. An iPhone's switch silences an app that doesn't ask. */
export const loudspeaker = { isForced: false, ignoresSilence: !isIos }

type Mode = { playsInSilentMode?: boolean; shouldRouteThroughEarpiece?: boolean }

const ExpoAudio = {
  AudioPlayer,
  AudioRecorder: class {
    prepareToRecordAsync() {}
  },
  async setAudioModeAsync({ playsInSilentMode, shouldRouteThroughEarpiece }: Mode) {
    loudspeaker.ignoresSilence = playsInSilentMode ?? !isIos
    // Android turns it on for whoever doesn't want the earpiece, whatever else is plugged in.
    if (!isIos) loudspeaker.isForced = !shouldRouteThroughEarpiece
  },
}

const reasons = new Set<string>()
/** Android keeps a window bright, and can't say anything to one that is closed. The script goes on without it. */
let hasWindow = true

/** Somebody wipes the app away, and opens it again before Android has ended it. An iPhone ends it at once. */
export function closeWindow() {
  if (isIos) return
  hasWindow = false
  phone.isKeptAwake = false
}
export const openWindow = () => void (hasWindow = true)

const ExpoKeepAwake = {
  async activate(reason: string) {
    if (!hasWindow) throw new Error('The current activity is no longer available')
    if (!reasons.size) phone.isKeptAwake = true
    reasons.add(reason)
  },
  async deactivate(reason: string) {
    if (!hasWindow) throw new Error('The current activity is no longer available')
    reasons.delete(reason)
    if (!reasons.size) phone.isKeptAwake = false
  },
}

export const soundModules = { ExpoAudio, ExpoKeepAwake }
