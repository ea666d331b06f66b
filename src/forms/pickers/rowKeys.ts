import { useRef } from 'react'
import type { View } from 'react-native'

/** A phone has no arrow keys. */
export const useRowKeys = () => useRef<View>(null)
export const useAnswerKeys = useRowKeys
