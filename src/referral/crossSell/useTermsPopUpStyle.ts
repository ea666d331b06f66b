import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'

/** Returns the styles of the popups that list the terms and show a single one. */
export const useTermsPopUpStyle = makeStyle(({ height, isTablet, tabletFormSpacing }) => ({
  card: {
    flexShrink: 1,
    gap: 16,
    marginTop: -1,
    paddingHorizontal: isTablet ? tabletFormSpacing : 20,
    paddingBottom: 20,
    backgroundColor: COLORS.white,
  },
  /** The height is fixed, because the content is still loading when the popup opens. */
  tall: { height: height * 0.8 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  apart: { marginTop: 24 },
  buttons: { gap: 8 },
  body: { flex: 1 },
}))
