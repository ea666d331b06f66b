import type { ParamListBase, StackNavigationState } from '@react-navigation/native'
import { createStackNavigator, type StackHeaderProps, type StackNavigationOptions } from '@react-navigation/stack'
import { Suspense, type ComponentType, type ReactElement } from 'react'
import type { RouteName } from '@/core/tables/routes'
import { useTexts, type TextKey, type Translate } from '@/i18n/translator'
import { startInteraction } from '@/platform/interactions'
import { neverScrolls } from '@/platform/neverScrolls'
import { isIOS } from '../dimensions'
import { Header, type HeaderParams } from '../frame/Header'
import { popUpId, popUpOptions } from '../popups/popUpOptions'
import { Boundary } from './Boundary'
import { ReaderGuide } from './ReaderGuide'
import { ScreenPlaceholder } from './ScreenPlaceholder'
import { forFade } from './transitions'

/** One line of a navigator's table. */
export type Screen = {
  name: RouteName
  /** Asked when the screen is first opened. */
  getComponent: () => ComponentType
  title?: TextKey | ((params: Record<string, unknown>, t: Translate) => string)
  /** What the route is told unless whoever opens it says otherwise. */
  params?: HeaderParams & Record<string, unknown>
  options?: StackNavigationOptions
  getId?: () => string
}

/** For the table's line of a popup: each time it is opened it is a new one. */
export const popUp = { options: popUpOptions, getId: popUpId }
/** For a sheet or a page that slides in over the others, which stay visible. */
export const modal = { options: popUpOptions }

export const noHeader: StackNavigationOptions = { headerShown: false }
/** For screens that offer a way back. */
export const swipeBack: StackNavigationOptions = { gestureEnabled: isIOS }

const Stack = createStackNavigator()

const screenOptions: StackNavigationOptions = {
  header: (props: StackHeaderProps) => <Header {...props} />,
  headerTransparent: true,
  animation: 'fade',
  gestureEnabled: false,
  gestureDirection: 'horizontal',
  cardStyleInterpolator: forFade,
  cardOverlayEnabled: true,
  // In the browser a card would otherwise grow with its content, and the page would scroll.
  cardStyle: { flex: 1, ...neverScrolls },
}

type Layout = { children: ReactElement; options: StackNavigationOptions }

function screenLayout({ children, options }: Layout) {
  // Popups look after themselves.
  const isPage = options.presentation !== 'transparentModal'
  return (
    <Boundary hasHeader={options.headerShown !== false && isPage}>
      <Suspense fallback={<ScreenPlaceholder {...options} />}>
        {children}
        {isPage && <ReaderGuide />}
      </Suspense>
    </Boundary>
  )
}

type ScreenStackProps = {
  /** The first one is shown first. */
  screens: readonly Screen[]
  /** Whose page it is. When that changes, it closes. */
  ownerOf?: (screen: RouteName) => string
  /** Called with every change of the stack's own state or of one that is nested in it. */
  onStateChange?: (state: StackNavigationState<ParamListBase>) => void
}

const endings = new Map<string | undefined, () => void>()

/** What waits for the screen to come to rest waits for these too. */
const transitions = {
  transitionStart({ target }: { target?: string }) {
    endings.get(target)?.()
    endings.set(target, startInteraction())
  },
  transitionEnd({ target }: { target?: string }) {
    endings.get(target)?.()
    endings.delete(target)
  },
}

/** A stack navigator made from a table of screens. */
export function ScreenStack({ screens, ownerOf, onStateChange }: ScreenStackProps) {
  const t = useTexts()
  return (
    <Stack.Navigator
      screenOptions={screenOptions}
      screenLayout={screenLayout}
      screenListeners={{ state: ({ data }) => onStateChange?.(data.state), ...transitions }}
    >
      {screens.map(({ name, getComponent, title, params, options, getId }) => (
        <Stack.Screen
          navigationKey={ownerOf?.(name)}
          key={name}
          name={name}
          getComponent={getComponent}
          getId={getId}
          initialParams={params}
          options={({ route }) => ({
            title: typeof title === 'function' ? title({ ...route.params }, t) : t(title ?? ''),
            ...options,
          })}
        />
      ))}
    </Stack.Navigator>
  )
}
