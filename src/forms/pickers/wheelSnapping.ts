import type { RefObject } from 'react'
import type { FlatList, ViewStyle } from 'react-native'
import { getSnapProps } from '@/ui/getSnapProps'
import { ROW_HEIGHT } from './wheelTurning'

/** Returns the scroll props that make a wheel stop on a row. `count` is the number of rows. */
export const snapping = (count: number) => getSnapProps(count, ROW_HEIGHT)
/** Makes a wheel stop on a row in browsers. */
export const snappingList: ViewStyle = {}
/** Makes a wheel stop on this row in browsers. */
export const snappingRow: ViewStyle = {}

/**
 * In browsers, lets the user turn a wheel with the mouse, and calls `onGrab` when they begin to turn it in any way. On
 * phones nothing happens: their scroll events report it.
 */
export const useGrip = (_list: RefObject<FlatList | null>, _onGrab: () => void) => undefined
