import { StyleSheet, View, type ViewProps } from 'react-native'
import { COLORS } from '../colors'
import { useDimensions } from '../dimensions'
import { Frame, type FrameOptions } from './Frame'

/** The frame of a screen that doesn't scroll. Whatever is no option of the frame goes to its white panel. */
export function Container({ noFooterSpacing, paddingForTablet, style, ...rest }: ViewProps & FrameOptions) {
  const { isTablet, tabletFormSpacing } = useDimensions()
  const look = [
    styles.panel,
    !!rest.footer && !noFooterSpacing && styles.aboveFooter,
    isTablet && paddingForTablet && { paddingHorizontal: tabletFormSpacing },
    style,
  ]
  return <Frame<ViewProps> {...rest} panel={panel => <View {...panel} style={look} />} />
}

const styles = StyleSheet.create({
  panel: { flex: 1, marginTop: -1, backgroundColor: COLORS.white },
  aboveFooter: { paddingBottom: 70 },
})
