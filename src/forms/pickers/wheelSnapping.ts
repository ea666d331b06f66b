import type { RefObject } from 'react'
import type { FlatList, ViewStyle } from 'react-native'
import { ROW_HEIGHT } from './wheelTurning'

/** Makes a list come to rest on a row. */
export const snapping = { snapToInterval: ROW_HEIGHT, decelerationRate: 'fast' } as const
export const snappingList: ViewStyle = {}
export const snappingRow: ViewStyle = {}

/** Fingers turn lists by themselves. */
export const useMouseGrip = (_list: RefObject<FlatList | null>) => undefined
