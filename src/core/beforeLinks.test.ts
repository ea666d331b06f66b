import { closeAlertsBeforeLink, addBeforeLinkListener } from './beforeLinks'

test('all that has ended gives way to a link, and not only what came first', async () => {
  const ends = [jest.fn(() => true), jest.fn(() => true)]
  ends.forEach(addBeforeLinkListener)
  await closeAlertsBeforeLink()
  ends.forEach(end => expect(end).toHaveBeenCalledTimes(1))
})
