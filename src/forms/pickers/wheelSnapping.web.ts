import { useEffect, useLayoutEffect, useState } from 'react'
import type { ViewStyle } from 'react-native'
import { ignoreClickAfterDrag } from '@/platform/mouseAndKeyboard'
import type * as phone from './wheelSnapping'
import { WHEEL_ROW_HEIGHT } from './wheelController'

/**
 * Returns the props that render all rows at once. In browsers, styles make a wheel stop on a row. Safari turns such a
 * wheel by itself when the list adds rows above the selected one.
 */
export const getWheelSnapProps = (count: number) => ({ initialScrollIndex: 0, initialNumToRender: count })
const SNAPS = 'y mandatory'
/** Without `userSelect`, a drag also selects text in Firefox, which then scrolls the wheel towards the mouse. */
export const snapListStyle = { scrollSnapType: SNAPS, userSelect: 'none' } as ViewStyle
export const snapRowStyle = { scrollSnapAlign: 'center' } as ViewStyle

/** Scrolls a new wheel to the selected row before the browser draws it. */
export const useInitialScroll: typeof phone.useInitialScroll = (list, selectedIndex) => {
  const [initialIndex] = useState(selectedIndex)
  useLayoutEffect(
    () => list.current?.scrollToOffset({ offset: initialIndex * WHEEL_ROW_HEIGHT, animated: false }),
    [list, initialIndex],
  )
}

/** In pixels. A mouse that moves less while its button is down clicks a row. */
const CLICK_DISTANCE = 4
/** After a flick, the wheel turns as far as the mouse would have moved in this time. */
const FLICK_MS = 150
/** A mouse that hasn't moved for this time before its release doesn't flick the wheel. */
const HELD_MS = 50

/**
 * Lets the user drag a wheel with the mouse. Calls `onGrab` whenever the user presses or scrolls the wheel, also by
 * touch. Pass the same `onGrab` at each render, because a new function ends a running drag.
 */
export const useMouseDrag: typeof phone.useMouseDrag = (list, onGrab) => {
  useEffect(() => {
    const wheel = list.current?.getScrollableNode() as HTMLElement
    let drag: { y: number; top: number; speed: number; at: number; last: number } | undefined

    const take = ({ pointerType, button, clientY, timeStamp }: PointerEvent) => {
      onGrab()
      if (pointerType !== 'mouse' || button !== 0) return
      drag = { y: clientY, top: wheel.scrollTop, speed: 0, at: timeStamp, last: clientY }
    }
    const turn = ({ clientY, pointerId, timeStamp }: PointerEvent) => {
      if (!drag) return
      if (!wheel.hasPointerCapture(pointerId)) {
        if (Math.abs(clientY - drag.y) < CLICK_DISTANCE) return
        wheel.setPointerCapture(pointerId)
        wheel.style.scrollSnapType = 'none'
      }
      drag.speed = (drag.last - clientY) / Math.max(1, timeStamp - drag.at)
      drag.at = timeStamp
      drag.last = clientY
      wheel.scrollTop = drag.top + drag.y - clientY
    }
    const letGo = ({ pointerId, timeStamp }: PointerEvent) => {
      if (drag && wheel.hasPointerCapture(pointerId)) {
        ignoreClickAfterDrag()
        const flick = timeStamp - drag.at < HELD_MS ? drag.speed * FLICK_MS : 0
        const row = Math.round((wheel.scrollTop + flick) / WHEEL_ROW_HEIGHT)
        list.current?.scrollToOffset({ offset: Math.max(0, row) * WHEEL_ROW_HEIGHT })
      }
      drag = undefined
    }
    const snapAgain = () => {
      if (!drag) wheel.style.scrollSnapType = SNAPS
    }
    const unmounted = new AbortController()
    const options = { signal: unmounted.signal, passive: true }
    wheel.addEventListener('wheel', onGrab, options)
    wheel.addEventListener('pointerdown', take, options)
    wheel.addEventListener('pointermove', turn, options)
    wheel.addEventListener('pointerup', letGo, options)
    wheel.addEventListener('pointercancel', letGo, options)
    wheel.addEventListener('scrollend', snapAgain, options)
    // A drag must not select text in Safari either, because Safari then scrolls the wheel towards the mouse.
    wheel.addEventListener('selectstart', event => event.preventDefault(), { signal: unmounted.signal })
    return () => unmounted.abort()
  }, [list, onGrab])
}
