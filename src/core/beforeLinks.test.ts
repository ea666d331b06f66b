import { closeAlertsBeforeLink, addBeforeLinkListener } from './beforeLinks'

test('calls every listener before a link, even if an earlier one has closed something', async () => {
  const listeners = [jest.fn(() => true), jest.fn(() => true)]
  listeners.forEach(addBeforeLinkListener)
  await closeAlertsBeforeLink()
  listeners.forEach(close => expect(close).toHaveBeenCalledTimes(1))
})
