/*
 * Chooses between the desktop view and the phone view of the kit, and sets up what the samples
 * need on a phone: store, navigation, touch recording and a host for portals. The topic named in
 * the address loads after the first render; its samples then go to the first screen and its routes
 * join the navigator.
 */
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { useEffect, useState } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { recordTouch } from '@/core/lastPress'
import { navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { TouchGate } from '@/platform/touches'
import { PortalHost } from '@/ui/portal'
import { address } from './kitUrl'
import { sharedRoutes } from './routes'
import { TOPICS, type KitTopic } from './samples'
import { DesktopKit } from './DesktopKit'
import { TopicPage } from './TopicPage'

/**
 * Decided once, when the module loads. Inside an iframe `top` differs from `self`, so the previews
 * of the desktop view get the phone view and do not nest.
 */
const isDesktop = top === self && innerWidth > 900 && !address.device

/**
 * Shows the app's controls in their different states, for developers and tests. `/kit` lists the topics, `/kit/buttons`
 * shows one of them.
 */
export const KitPage = () => (isDesktop ? <DesktopKit /> : <Phone />)

const Stack = createStackNavigator()

function Phone() {
  const [topic, setTopic] = useState<KitTopic>()
  // An unknown topic loads nothing and leaves the samples empty. `void` drops the promise, as
  // React takes what an effect returns for its cleanup function.
  useEffect(() => void TOPICS[address.topic]?.().then(setTopic), [])
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <TouchGate onTouch={recordTouch}>
          <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
            <Stack.Navigator screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}>
              <Stack.Screen name="Kit">{() => <TopicPage samples={topic?.samples} />}</Stack.Screen>
              {Object.entries(sharedRoutes).map(([name, route]) => (
                <Stack.Screen key={name} name={name} {...route} />
              ))}
              {Object.entries(topic?.routes ?? {}).map(([name, component]) => (
                <Stack.Screen key={name} name={name} component={component} />
              ))}
            </Stack.Navigator>
          </NavigationContainer>
          <PortalHost />
        </TouchGate>
      </SafeAreaProvider>
    </Provider>
  )
}
