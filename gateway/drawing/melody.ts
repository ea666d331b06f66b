const RATE = 11025
const NOTES = [0, 4, 7, 12, 11, 7, 4, 7, 5, 9, 12, 16, 14, 11, 7, 2]
const NOTE_SECONDS = 0.5

/**
 * Returns a quiet melody of this length as a WAV file. The gateway sends it in place of a recorded voice. `pitch`
 * raises it by this many semitones.
 */
export function createMelody(seconds: number, pitch = 0): Buffer {
  const count = Math.round(seconds * RATE)
  const file = Buffer.alloc(44 + 2 * count)
  file.write('RIFF', 0)
  file.writeUInt32LE(36 + 2 * count, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  ;[1, 1].forEach((value, i) => file.writeUInt16LE(value, 20 + 2 * i))
  ;[RATE, 2 * RATE].forEach((value, i) => file.writeUInt32LE(value, 24 + 4 * i))
  ;[2, 16].forEach((value, i) => file.writeUInt16LE(value, 32 + 2 * i))
  file.write('data', 36)
  file.writeUInt32LE(2 * count, 40)

  for (let i = 0; i < count; i++) {
    const time = i / RATE
    const sinceStart = time % NOTE_SECONDS
    const note = NOTES[Math.floor(time / NOTE_SECONDS) % NOTES.length] ?? 0
    const angle = 2 * Math.PI * 261.63 * 2 ** ((note + pitch) / 12) * time
    // Like a bell: loud at once, then fading.
    const loudness = Math.min(1, sinceStart * 80) * Math.exp(-5 * sinceStart)
    file.writeInt16LE(Math.round(9000 * loudness * (Math.sin(angle) + 0.3 * Math.sin(2 * angle))), 44 + 2 * i)
  }
  return file
}
