import type { RefObject } from 'react'
import type { FlatList, ViewStyle } from 'react-native'
import { getSnapProps } from '@/ui/getSnapProps'
import { WHEEL_ROW_HEIGHT } from './wheelController'

/**
 * Returns the list props that make a wheel stop on a row. In browsers, they render all rows at once instead. `count` is
 * the number of rows. Set these props after those of the list, because they replace some.
 */
export const getWheelSnapProps = (count: number) => getSnapProps(count, WHEEL_ROW_HEIGHT)
/** Makes a wheel stop on a row in browsers. */
export const snapListStyle: ViewStyle = {}
/** Makes a wheel stop on this row in browsers. */
export const snapRowStyle: ViewStyle = {}

/** In browsers, scrolls a new wheel to the selected row. On phones nothing happens: `initialScrollIndex` does it. */
export const useInitialScroll = (_list: RefObject<FlatList | null>, _selectedIndex: number) => undefined

/**
 * In browsers, lets the user drag a wheel with the mouse, and calls `onGrab` whenever the user presses or scrolls the
 * wheel. On phones nothing happens: their scroll events report this.
 */
export const useMouseDrag = (_list: RefObject<FlatList | null>, _onGrab: () => void) => undefined
