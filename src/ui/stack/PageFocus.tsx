import { NavigationRouteContext, useFocusEffect, useRoute } from '@react-navigation/native'
import { useCallback, useContext, useEffect } from 'react'
import { getTopRoute } from '@/core/navigation'
import { TRANSITION_TIME } from '@/core/tables/timeouts'
import { whenSettled } from '@/core/whenSettled'
import {
  forgetReturnTargets,
  getReturnTarget,
  isFocusable,
  isFocusTaken,
  moveFocusTo,
  rememberAnswer,
  type FocusTarget,
} from './readerFocus'

/** What a screen reader focuses first on each page, by route key. The page's own text precedes the header's title. */
const initialTargets = { page: new Map<string, FocusTarget>(), header: new Map<string, FocusTarget>() }

/**
 * Returns the props for the text that a screen reader focuses when the page opens. Without this hook, the title in the
 * header gets the focus. Use the hook on a page without a header, or for a text that must not be missed. Leave out
 * `kind`: only the header sets it.
 *
 *     <Text {...useInitialFocus()} role="heading">
 */
export function useInitialFocus(kind: keyof typeof initialTargets = 'page') {
  const page = useContext(NavigationRouteContext)?.key ?? ''
  const ref = useCallback(
    (target: FocusTarget | null) => {
      if (target) initialTargets[kind].set(page, target)
      else initialTargets[kind].delete(page)
    },
    [kind, page],
  )
  return { ref, accessible: true }
}

/**
 * Returns the props for a text that says whether something was accepted, such as a code or a file. When the loading
 * overlay or the popup has closed, the screen reader focuses this text, not the pressed control. With `isInitialFocus`,
 * browsers also move the keyboard's focus to the text if no control of the page has had it.
 */
export function useAnswerFocus(isInitialFocus: boolean) {
  const page = useContext(NavigationRouteContext)?.key ?? ''
  const { ref: setInitialFocus, accessible } = useInitialFocus()
  const ref = useCallback(
    (answer: FocusTarget | null) => {
      if (isInitialFocus) setInitialFocus(answer)
      if (answer) rememberAnswer(answer, page)
    },
    [isInitialFocus, setInitialFocus, page],
  )
  return { ref, accessible }
}

let pageInFront: string | undefined

/**
 * Moves the focus back to the control that was used last on the page in front. If an answer has appeared since then,
 * moves the focus to the answer. If there is neither, uses the page's initial focus. `tries` limits how often this is
 * tried again while the page is still hidden.
 *
 * - Phones: moves the focus of screen readers. Does nothing while a text field has the focus or a layer is open.
 * - Browsers: moves the focus of the keyboard. Does nothing while any visible element has the focus.
 */
export function restorePageFocus(tries = 10) {
  const page = pageInFront
  if (!page || isFocusTaken()) return
  const initialTarget = initialTargets.page.get(page) ?? initialTargets.header.get(page)
  // After going back, the page and its controls may be hidden from screen readers for a moment.
  if (initialTarget && !isFocusable(initialTarget) && tries > 0) return void setTimeout(restorePageFocus, 50, tries - 1)
  const target = getReturnTarget(page) ?? initialTarget
  if (target) moveFocusTo(target)
}

/** Moves the focus into a page when it opens or is in front again. Every page contains one. */
export function PageFocus() {
  const page = useRoute().key
  useFocusEffect(
    useCallback(() => {
      const callOff = whenSettled(() => {
        // The app may have been closed meanwhile, or the page in front is in a stack inside this one.
        if (getTopRoute()?.key !== page) return
        pageInFront = page
        restorePageFocus()
      }, TRANSITION_TIME)
      return () => {
        callOff()
        if (pageInFront === page) pageInFront = undefined
      }
    }, [page]),
  )
  useEffect(() => () => forgetReturnTargets(page), [page])
  return null
}
