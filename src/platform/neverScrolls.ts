import type { ViewStyle } from 'react-native'

/** What lies beyond the edge stays there. A browser would scroll it into view when something in it gets the focus. */
export const neverScrolls = { overflow: 'hidden', overflowX: 'clip', overflowY: 'clip' } as ViewStyle
