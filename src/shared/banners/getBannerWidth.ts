import type { Dimensions } from '@/ui/dimensions'

/**
 * Returns the width of a banner in points, including the gap to the next one. A banner is half as high as this width.
 * `isSingle`: there is only one banner, so it is wider.
 */
export function getBannerWidth({ width, isTablet }: Dimensions, isSingle = false) {
  const share = isTablet ? 0.6 : 0.85
  return Math.round(width * (isSingle ? 0.9 : share))
}
