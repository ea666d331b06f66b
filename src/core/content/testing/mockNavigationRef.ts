import { navigationRef, type PopUpParams } from '@/core/navigation'

/**
 * Mocks the app's navigation, so that a test needs no screens. Returns two arrays that change while the test runs:
 * - `alerts`: the parameters of the open popups, the latest last. Each action dispatched to the navigation counts as
 *   the opening of a popup.
 * - `opened`: the names of the screens that the app has opened by `navigate`.
 */
export function mockNavigationRef() {
  const alerts: PopUpParams[] = []
  const opened: string[] = []
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true)
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes: [] } as never)
  jest
    .spyOn(navigationRef, 'getCurrentRoute')
    .mockImplementation(() => (alerts.length ? { key: '', name: 'AlertPopUp', params: alerts.at(-1) } : undefined))
  jest.spyOn(navigationRef, 'navigate').mockImplementation((...to: unknown[]) => void opened.push(String(to[0])))
  jest.spyOn(navigationRef, 'canGoBack').mockReturnValue(true)
  jest.spyOn(navigationRef, 'goBack').mockImplementation(() => void alerts.pop())
  jest.spyOn(navigationRef, 'dispatch').mockImplementation(action => {
    alerts.push((action as { payload: { params: PopUpParams } }).payload.params)
  })
  return { alerts, opened }
}
