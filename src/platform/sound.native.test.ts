import type { ServerResponse } from 'node:http'
import { Platform } from 'react-native'
import { phone } from './simulatedPhone'
import { createSound } from './sound'
import { getFileUris, writeFile } from './testing/fileModules'
import { getLatestPlayer, loudspeaker } from './testing/audio'
import { MP3, audioServer, respondWith } from './testing/audioServer'

/** Only iOS downloads recordings. Android's player streams them. */
const testOnIPhones = Platform.OS === 'ios' ? test : test.skip

async function until(isSo: () => boolean) {
  for (let looks = 0; !isSo(); looks++) {
    if (looks > 1000) throw new Error(`This never became true: ${isSo}`)
    await new Promise(go => setTimeout(go, 10))
  }
}

async function load(answer: typeof audioServer.answer = respondWith(MP3)) {
  audioServer.answer = answer
  const sound = createSound(audioServer.address)
  await until(() => sound.isLoaded() || sound.hasFailed())
  return sound
}

testOnIPhones('deletes recordings of an earlier run when the first sound is created', async () => {
  writeFile('file:///cache/recordings/1.mp3', Buffer.from(MP3))
  const sound = await load()
  expect(getFileUris()).toHaveLength(1)
  sound.release()
  await until(() => !getFileUris().length)
})

test.each([MP3, '\xff\xfb\x90\x64\0\0\0\0', 'RIFF\0\0\0\0WAVE', '\0\0\0\x20ftypM4A ', '\xff\xf1\x50\x80\0\0\0\0'])(
  'plays a recording that begins with %j, and leaves no file on the phone',
  async content => {
    const sound = await load(respondWith(content))
    expect(sound.hasFailed()).toBe(false)
    sound.play()
    expect(sound.isPlaying()).toBe(true)
    sound.release()
    // A player that is removed without a pause plays on.
    expect(getLatestPlayer().playing).toBe(false)
    await until(() => !getFileUris().length)
  },
)

test.each([
  ['is missing on the server', (reply: ServerResponse) => reply.writeHead(404).end()],
  ['is an HTML page about an error', respondWith('<!DOCTYPE html>')],
])('a recording that %s counts as failed, and can be loaded again', async (_, fail) => {
  audioServer.answer = fail
  const sound = createSound(audioServer.address)
  expect(sound.hasFailed()).toBe(false)
  await until(sound.hasFailed)
  sound.release()
  const another = await load()
  expect(another.hasFailed()).toBe(false)
  another.release()
  await until(() => !getFileUris().length)
})

testOnIPhones('repeats a download that was interrupted', async () => {
  audioServer.answer = reply => {
    audioServer.answer = respondWith(MP3)
    reply.writeHead(200, { 'content-length': 1000 }).write('ID3')
    setTimeout(() => reply.destroy(), 20)
  }
  const sound = createSound(audioServer.address)
  await until(() => sound.isLoaded() || sound.hasFailed())
  expect(sound.isLoaded()).toBe(true)
  sound.release()
})

testOnIPhones('streams the recording if the storage is full and the server sends parts', async () => {
  phone.set({ isStorageFull: true })
  const sound = await load(reply => reply.writeHead(206, { 'content-type': 'audio/mpeg' }).end(MP3))
  phone.set({ isStorageFull: false })
  expect(sound.hasFailed()).toBe(false)
  sound.release()
})

testOnIPhones('stops the download when the sound is released, and leaves no file', async () => {
  let isAsked = false
  audioServer.answer = reply => {
    isAsked = true
    reply.write(MP3)
    reply.on('close', () => (isAsked = false))
  }
  const sound = createSound(audioServer.address)
  await until(() => isAsked)
  sound.release()
  await until(() => !isAsked)
  expect(getFileUris()).toEqual([])
})

test('starts from the beginning after the sound has ended', async () => {
  const sound = await load()
  const ends: boolean[] = []
  sound.play(success => ends.push(success))
  sound.seek(50)
  getLatestPlayer().playFor(10)
  expect(ends).toEqual([true])
  expect(sound.isPlaying()).toBe(false)
  sound.play()
  await until(sound.isPlaying)
  expect(await sound.position()).toBe(0)
  getLatestPlayer().playFor(60)
  expect(ends).toEqual([true])
  sound.release()
})

test('plays in silent mode on iOS, and never switches to the loudspeaker', async () => {
  await load()
  expect(loudspeaker).toEqual({ isForced: false, ignoresSilence: true })
})
