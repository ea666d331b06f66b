import { StyleSheet, View, type ViewProps } from 'react-native'
import { COLORS } from '../colors'
import { useDimensions } from '../dimensions'
import { ScreenFrame, type ScreenFrameOptions } from './ScreenFrame'

/** The layout of a screen that doesn't scroll. Other props are passed on to its white panel. */
export function Container({ noFooterSpacing, paddingForTablet, style, ...rest }: ViewProps & ScreenFrameOptions) {
  const { isTablet, tabletFormSpacing } = useDimensions()
  const look = [
    styles.panel,
    !!rest.footer && !noFooterSpacing && styles.aboveFooter,
    isTablet && paddingForTablet && { paddingHorizontal: tabletFormSpacing },
    style,
  ]
  return <ScreenFrame<ViewProps> {...rest} panel={panel => <View {...panel} style={look} />} />
}

const styles = StyleSheet.create({
  panel: { flex: 1, marginTop: -1, backgroundColor: COLORS.white },
  aboveFooter: { paddingBottom: 70 },
})
