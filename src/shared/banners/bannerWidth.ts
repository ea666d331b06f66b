import type { Dimensions } from '@/ui/dimensions'

/** From one banner to the next. Each is half as high. */
export function bannerWidth({ width, isTablet }: Dimensions, isSingle = false) {
  const share = isTablet ? 0.6 : 0.85
  return Math.round(width * (isSingle ? 0.9 : share))
}
