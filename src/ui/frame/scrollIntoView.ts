import { createContext, useCallback, useContext, useRef, type RefObject } from 'react'
import type { ScrollView, View } from 'react-native'

type Scroll = (target: View) => void

const ScrollHost = createContext<Scroll>(() => undefined)
export const ScrollHostProvider = ScrollHost.Provider

/**
 * Returns a function that scrolls the screen until a view is visible. If it is called for several views at once, the
 * topmost is shown. Does nothing outside of a `ScrollContainer`.
 */
export const useScrollIntoView = () => useContext(ScrollHost)

const MARGIN = 24

type Measured = Pick<View, 'measureInWindow'>

const placeOf = (view: Measured) =>
  new Promise<{ top: number; bottom: number }>(resolve =>
    view.measureInWindow((_x, top, _width, height) => resolve({ top, bottom: top + height })),
  )

type Scroller = ScrollView & { getInnerViewRef(): Measured | null; getNativeScrollRef(): Measured | null }

async function showTopmost(scrollView: Scroller, targets: View[]) {
  const inner = scrollView.getInnerViewRef()
  const outer = scrollView.getNativeScrollRef()
  if (!inner || !outer) return
  const [content, window, ...places] = await Promise.all([inner, outer, ...targets].map(placeOf))
  const first = places.sort((one, other) => one.top - other.top)[0]
  if (!content || !window || !first) return
  // The margin leaves room for a message below the view.
  if (first.top >= window.top && first.bottom + MARGIN <= window.bottom) return
  scrollView.scrollTo({ y: Math.max(0, first.top - content.top - MARGIN), animated: true })
}

/**
 * Returns a function that scrolls `scrollView` until a view inside it is visible. Pass the function as `value` to a
 * `ScrollHostProvider` around the scroll view. The views inside then get it from `useScrollIntoView`.
 */
export function useScrollHost(scrollView: RefObject<ScrollView | null>): Scroll {
  const targets = useRef<View[]>([])
  return useCallback(
    target => {
      if (targets.current.push(target) > 1) return
      requestAnimationFrame(() => {
        const asked = targets.current.splice(0)
        if (scrollView.current) void showTopmost(scrollView.current as Scroller, asked)
      })
    },
    [scrollView],
  )
}
