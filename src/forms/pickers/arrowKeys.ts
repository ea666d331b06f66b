import { useRef } from 'react'
import type { View } from 'react-native'

/**
 * Returns a `ref` for the view of a sheet. In browsers, the arrow keys then move the focus along the rows of its list.
 * On phones nothing happens.
 */
export const useSheetArrowKeys = () => useRef<View>(null)
/**
 * Returns a `ref` for the view around the options of a question. In browsers, the arrow keys then move the focus along
 * the options. On phones nothing happens.
 */
export const useRadioArrowKeys = useSheetArrowKeys
