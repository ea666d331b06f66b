import type { RefObject } from 'react'
import type { FlatList, ViewStyle } from 'react-native'
import { getSnapProps } from '@/ui/getSnapProps'
import { ROW_HEIGHT } from './wheelTurning'

/** Makes a list come to rest on a row. */
export const snapping = (count: number) => getSnapProps(count, ROW_HEIGHT)
export const snappingList: ViewStyle = {}
export const snappingRow: ViewStyle = {}

/** A phone tells by itself that a finger turns the list. */
export const useGrip = (_list: RefObject<FlatList | null>, _onTake: () => void) => undefined
