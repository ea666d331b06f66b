import { clearWay, giveWayToLinks } from './precedence'

test('all that has ended gives way to a link, and not only what came first', async () => {
  const ends = [jest.fn(() => true), jest.fn(() => true)]
  ends.forEach(giveWayToLinks)
  await clearWay()
  ends.forEach(end => expect(end).toHaveBeenCalledTimes(1))
})
