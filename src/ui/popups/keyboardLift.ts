import { useEffect, useRef, useState, type RefObject } from 'react'
import { Keyboard, type View } from 'react-native'
import { appState } from '@/platform/appState'
import { dismissKeyboard } from '@/platform/keyboard'
import { isAndroid } from '../dimensions'

/** Space between the view and the keyboard, in points. */
const GAP = isAndroid ? 15 : 0

/**
 * Returns how many points a view must move up, so that the keyboard doesn't cover it. `frame` is the view's ref. Also
 * closes the keyboard when the user leaves the app.
 */
export function useKeyboardLift(frame: RefObject<View | null>) {
  const [lift, setLift] = useState(0)
  const latest = useRef(lift)
  useEffect(() => {
    latest.current = lift
  })

  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates: { screenY } }) => {
        if (!screenY) return
        frame.current?.measureInWindow((_x, top, _width, height) => {
          // When the keyboard's height changes, this is called again while the frame is still raised.
          const restingEdge = top + height + latest.current
          setLift(Math.max(0, restingEdge - screenY + GAP))
        })
      }),
      Keyboard.addListener('keyboardDidHide', () => setLift(0)),
    ]
    const stop = appState.onChange(phase => (phase === 'active' ? setLift(0) : dismissKeyboard()))
    return () => {
      subscriptions.forEach(subscription => subscription.remove())
      stop()
    }
  }, [frame])

  return lift
}
