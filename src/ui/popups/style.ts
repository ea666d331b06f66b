import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'

/** Extra space below the content of popups and sheets. */
export const BOUNCE_DISTANCE = 30

/** The styles that all popups share. */
export const useStyle = makeStyle(({ width, formWidth, isTablet }) => ({
  screen: { flex: 1, justifyContent: 'flex-end' },
  frame: { position: 'absolute', bottom: 0, left: 0, right: 0, maxHeight: '100%' },
  roundedTop: { width, height: (width * 30) / 320 },
  shadow: { position: 'absolute', top: (width * -12) / 320, width, height: (width * 42) / 320 },
  filler: { position: 'absolute', left: 0, right: 0, backgroundColor: COLORS.white },
  sheet: {
    flexShrink: 1,
    justifyContent: 'flex-end',
    marginTop: -1,
    paddingHorizontal: 20,
    paddingBottom: BOUNCE_DISTANCE,
    backgroundColor: COLORS.white,
  },
  bareSheet: { paddingHorizontal: 0, paddingBottom: 0 },
  header: {
    width: isTablet ? formWidth : '100%',
    alignSelf: 'center',
    minHeight: 30,
    alignItems: 'center',
    backgroundColor: COLORS.white,
  },
  icon: { alignSelf: 'center' },
  title: { marginHorizontal: 40, letterSpacing: 0.02 },
  insetTitle: { marginHorizontal: 60 },
  close: { position: 'absolute', top: 0, right: 0 },
  insetClose: { right: isTablet ? 0 : 20 },
  body: { flexShrink: 1 },
  tabletBody: { width: formWidth, alignSelf: 'center' },
  content: { flexGrow: 0, flexShrink: 1 },
  belowTitle: { marginTop: 10 },
  /** On tablets the column doesn't reach the screen's edges, so it needs no padding. */
  ownBody: { paddingHorizontal: isTablet ? 0 : 20 },
  message: { flexGrow: 0, flexShrink: 1, marginTop: 10, marginBottom: 12 },
}))
