import type { ParamListBase, StackNavigationState } from '@react-navigation/native'
import { createStackNavigator, type StackHeaderProps, type StackNavigationOptions } from '@react-navigation/stack'
import { Suspense, type ComponentType, type ReactElement } from 'react'
import type { RouteName } from '@/core/tables/routes'
import { useTexts, type TextKey, type Translate } from '@/i18n/translator'
import { startInteraction } from '@/platform/interactions'
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { isIOS } from '../dimensions'
import { Header, type HeaderParams } from '../frame/Header'
import { createPopUpId, popUpOptions } from '../popups/popUpOptions'
import { ErrorBoundary } from './ErrorBoundary'
import { PageFocus } from './PageFocus'
import { ScreenPlaceholder } from './ScreenPlaceholder'
import { forFade } from './transitions'

/** The definition of one screen in a navigator. */
export type Screen = {
  name: RouteName
  /** Not called before the screen is opened. */
  getComponent: () => ComponentType
  title?: TextKey | ((params: Record<string, unknown>, t: Translate) => string)
  /** The default values of the route's parameters. */
  params?: HeaderParams & Record<string, unknown>
  options?: StackNavigationOptions
  getId?: () => string
}

/** For popups: each opening creates a new route. */
export const popUp = { options: popUpOptions, getId: createPopUpId }
/** For sheets and pages that slide in from below, over a screen that stays visible. */
export const modal = { options: popUpOptions }

export const noHeader: StackNavigationOptions = { headerShown: false }
/** For screens that can be left by going back. On iOS a swipe from the left edge then goes back, too. */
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
  // In browsers a card would otherwise grow with its content, and the page would scroll.
  cardStyle: { flex: 1, ...clipWithoutScrolling },
}

type Layout = { children: ReactElement; options: StackNavigationOptions }

function screenLayout({ children, options }: Layout) {
  // Popups have their own frame, and move the screen reader's focus themselves.
  const isPage = options.presentation !== 'transparentModal'
  return (
    <ErrorBoundary hasHeader={options.headerShown !== false && isPage}>
      <Suspense fallback={<ScreenPlaceholder {...options} />}>
        {children}
        {isPage && <PageFocus />}
      </Suspense>
    </ErrorBoundary>
  )
}

type ScreenStackProps = {
  /** The first screen is shown at the start. */
  screens: readonly Screen[]
  /**
   * Returns a text that identifies to whom a screen belongs, such as one login session. When the text changes, the
   * screen closes.
   */
  ownerOf?: (screen: RouteName) => string
  /** Called when the state of this stack or of a nested one changes. */
  onStateChange?: (state: StackNavigationState<ParamListBase>) => void
}

const endings = new Map<string | undefined, () => void>()

/** Registers transitions, so that `runAfterInteractions` waits for their end. */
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

/** A stack navigator with these screens. */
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
