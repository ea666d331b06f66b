import { runAfterInteractions, startInteraction } from './interactions'

test('a task waits until all animations have ended, for one second at most', () => {
  jest.useFakeTimers()
  const done: string[] = []
  runAfterInteractions(() => done.push('first'))
  const end = startInteraction()
  runAfterInteractions(() => done.push('cancelled')).cancel()
  jest.advanceTimersByTime(500)
  expect(done).toEqual([])
  end()
  expect(done).toEqual(['first'])

  startInteraction()
  runAfterInteractions(() => done.push('second'))
  jest.advanceTimersByTime(1000)
  expect(done).toEqual(['first', 'second'])
})
