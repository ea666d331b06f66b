import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'

/** The white card on which terms are listed and read. */
export const useCardStyle = makeStyle(({ height, isTablet, tabletFormSpacing }) => ({
  card: {
    flexShrink: 1,
    gap: 16,
    marginTop: -1,
    paddingHorizontal: isTablet ? tabletFormSpacing : 20,
    paddingBottom: 20,
    backgroundColor: COLORS.white,
  },
  /** What is read needs its room before it is there. */
  tall: { height: height * 0.8 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  apart: { marginTop: 24 },
  buttons: { gap: 8 },
  body: { flex: 1 },
}))
