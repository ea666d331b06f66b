import { useEffect } from 'react'
import type { ViewStyle } from 'react-native'
import type * as phone from './wheelSnapping'
import { ROW_HEIGHT } from './wheelTurning'

export const snapping = {}
export const snappingList = { scrollSnapType: 'y mandatory' } as ViewStyle
export const snappingRow = { scrollSnapAlign: 'center' } as ViewStyle

/** A mouse moves less than this in a click. */
const CLICK = 4
/** How far a flick carries on, in milliseconds at its speed. */
const CARRIED = 150

/** The phone in the browser's window is turned with a mouse as a real one is with a finger. */
export const useMouseGrip: typeof phone.useMouseGrip = list => {
  useEffect(() => {
    const wheel = list.current?.getScrollableNode() as HTMLElement
    let grip: { y: number; top: number; speed: number; at: number; last: number } | undefined

    const take = ({ pointerType, button, clientY, timeStamp }: PointerEvent) => {
      if (pointerType !== 'mouse' || button !== 0) return
      grip = { y: clientY, top: wheel.scrollTop, speed: 0, at: timeStamp, last: clientY }
    }
    const turn = ({ clientY, pointerId, timeStamp }: PointerEvent) => {
      if (!grip) return
      if (!wheel.hasPointerCapture(pointerId)) {
        if (Math.abs(clientY - grip.y) < CLICK) return
        wheel.setPointerCapture(pointerId)
        wheel.style.scrollSnapType = 'none'
      }
      grip.speed = (grip.last - clientY) / Math.max(1, timeStamp - grip.at)
      grip.at = timeStamp
      grip.last = clientY
      wheel.scrollTop = grip.top + grip.y - clientY
    }
    const letGo = ({ pointerId }: PointerEvent) => {
      if (grip && wheel.hasPointerCapture(pointerId)) {
        const row = Math.round((wheel.scrollTop + grip.speed * CARRIED) / ROW_HEIGHT)
        wheel.scrollTo({ top: row * ROW_HEIGHT, behavior: 'smooth' })
      }
      grip = undefined
    }
    const snapAgain = () => {
      if (!grip) wheel.style.scrollSnapType = ''
    }
    wheel.addEventListener('pointerdown', take)
    wheel.addEventListener('pointermove', turn)
    wheel.addEventListener('pointerup', letGo)
    wheel.addEventListener('pointercancel', letGo)
    wheel.addEventListener('scrollend', snapAgain)
    return () => {
      wheel.removeEventListener('pointerdown', take)
      wheel.removeEventListener('pointermove', turn)
      wheel.removeEventListener('pointerup', letGo)
      wheel.removeEventListener('pointercancel', letGo)
      wheel.removeEventListener('scrollend', snapAgain)
    }
  }, [list])
}
