import { createStackNavigator } from '@react-navigation/stack'
import { useEffect, useState, type ComponentType } from 'react'
import { Header } from '@/ui/frame/Header'
import type { KitSample } from './samples'

const Stack = createStackNavigator()

type Options = {
  title?: string
  /** What the route is told, as a function so that each opening begins anew. */
  params?: () => object
  /** Brings the store to where the screen finds it. */
  prepare?: () => void | Promise<void>
}

/** A whole screen under its header, as a stack shows it. */
export const screenSample = (name: string, Screen: ComponentType, options: Options = {}): KitSample => ({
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
