import type { ViewStyle } from 'react-native'

/**
 * A style that cuts off content at the edges and never scrolls. With `overflow: 'hidden'` alone, a browser scrolls when
 * a hidden element gets the focus.
 */
export const clipWithoutScrolling = { overflow: 'hidden', overflowX: 'clip', overflowY: 'clip' } as ViewStyle
