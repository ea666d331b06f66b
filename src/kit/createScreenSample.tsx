import { createStackNavigator } from '@react-navigation/stack'
import { useEffect, useState, type ComponentType } from 'react'
import { Header } from '@/ui/frame/Header'
import type { KitSample } from './samples'

const Stack = createStackNavigator()

type Options = {
  title?: string
  /** Returns the route's parameters. A function, so that each opening gets new ones. */
  params?: () => object
  /** Prepares the store for the screen, which is shown after that. */
  prepare?: () => void | Promise<void>
}

/**
 * Creates a sample for the kit, which shows the app's controls to developers. The sample is a whole screen with its
 * header. `options` are the screen's title, and functions that return its route parameters and prepare the store.
 */
export const createScreenSample = (name: string, Screen: ComponentType, options: Options = {}): KitSample => ({
  name,
  fullPage: true,
  render: () => <Screens Screen={Screen} {...options} />,
})

function Screens({ Screen, title = '', params, prepare }: Options & { Screen: ComponentType }) {
  const [isReady, setReady] = useState(!prepare)
  useEffect(() => {
    void Promise.resolve(prepare?.()).then(() => setReady(true))
  }, [prepare])
  return (
    isReady && (
      <Stack.Navigator
        screenOptions={{ header: props => <Header {...props} />, headerTransparent: true, cardStyle: { flex: 1 } }}
      >
        <Stack.Screen name="First" component={Screen} initialParams={params?.()} options={{ title }} />
      </Stack.Navigator>
    )
  )
}
