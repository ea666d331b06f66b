import { navigationRef } from '@/core/navigation'

type Step = { type: string; payload?: { name?: string; params?: object } }

/**
 * Mocks the navigation, as if the screen `current` were in front. Returns a list, to which each later `navigate` and
 * `dispatch` adds an entry: the name and the parameters of the screen to open, or the type of any other action.
 */
export function mockNavigation(current: string) {
  const steps: (string | [name: string, params?: object])[] = []
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true)
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes: [] } as never)
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: current, name: current })
  jest.spyOn(navigationRef, 'navigate').mockImplementation((...[name, params]: unknown[]) => {
    steps.push([name as string, params as object])
  })
  jest.spyOn(navigationRef, 'dispatch').mockImplementation(action => {
    const { type, payload } = action as Step
    steps.push(payload?.name ? [payload.name, payload.params] : type)
  })
  return steps
}
