import { createSound } from './sound'
import { latestSound, soundSays } from './testing/phoneSounds'

test('a sound that can not be loaded has failed', () => {
  const sound = createSound('https://tallyra.example/missing.mp3')
  expect(sound.hasFailed()).toBe(false)
  soundSays({ error: 'Not found' })
  expect(sound.hasFailed()).toBe(true)
})

test('one that was heard to its end begins anew', async () => {
  const ends: boolean[] = []
  const sound = createSound('https://tallyra.example/terms.mp3')
  sound.play(success => ends.push(success))
  Object.assign(latestSound(), { duration: 60, currentTime: 60 })
  soundSays({ didJustFinish: true })
  soundSays({ didJustFinish: true })
  expect(ends).toEqual([true])
  sound.play()
  expect(await sound.position()).toBe(0)
})

test('one that is given up falls silent', () => {
  const sound = createSound('https://tallyra.example/terms.mp3')
  sound.play()
  expect(latestSound().playing).toBe(true)
  sound.release()
  expect(latestSound().playing).toBe(false)
})
